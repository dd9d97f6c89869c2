import { readFileSync } from "node:fs";
import { Obstacle, root, run } from "./command.mjs";

const noNetwork = /ENOTFOUND|EAI_AGAIN|ECONNREFUSED|ECONNRESET|ENETUNREACH|EHOSTUNREACH|ETIMEDOUT/;

/** Installs the packages when they are missing or differ from the lock file. */
export async function installPackages() {
  if (areInstalled()) return;
  console.log("Installing packages…");
  // The installation itself would go on trying for many minutes.
  const { output: answer } = await run([
    "npm",
    "ping",
    "--fetch-retries=0",
    "--fetch-timeout=20000",
  ]);
  if (noNetwork.test(answer)) {
    throw new Obstacle(
      "The packages can't be fetched because the network is missing: connect and run this again.",
    );
  }
  const { code, output } = await install();
  if (code !== 0) {
    throw new Obstacle(`${output}\nThe packages could not be installed; npm says why above.`);
  }
}

/** When it is interrupted, npm itself goes on for up to a minute, in the way of the next start. */
async function install() {
  const end = new AbortController();
  process.once("exit", () => end.abort());
  const stop = () => process.exit(1);
  const interruptions = ["SIGINT", "SIGTERM", "SIGHUP"]; // The last is a terminal that is closed.
  for (const interruption of interruptions) process.once(interruption, stop);
  const command = ["npm", "ci", "--no-audit", "--no-fund", "--loglevel=error"];
  const outcome = await run(command, { signal: end.signal });
  for (const interruption of interruptions) process.off(interruption, stop);
  return outcome;
}

/** npm notes in node_modules what it put there. */
function areInstalled() {
  const wanted = packagesIn("package-lock.json");
  const present = packagesIn("node_modules/.package-lock.json");
  return Object.entries(wanted).every(
    ([path, { version, optional }]) =>
      path === "" || present[path]?.version === version || (optional && !present[path]),
  );
}

function packagesIn(lockFile) {
  try {
    return JSON.parse(readFileSync(root + lockFile, "utf8")).packages;
  } catch (error) {
    if (error.code === "ENOENT") return {};
    throw error;
  }
}
