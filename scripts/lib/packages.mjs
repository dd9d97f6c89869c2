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
  const { code, output } = await run(["npm", "ci", "--no-audit", "--no-fund", "--loglevel=error"]);
  if (code !== 0) {
    throw new Obstacle(`${output}\nThe packages could not be installed; npm says why above.`);
  }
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
