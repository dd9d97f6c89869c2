import { createHash } from "node:crypto";
import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from "node:fs";
import { Obstacle, root, run } from "./command.mjs";
import { makeQuickToOpen } from "./quick_to_open.mjs";

const sources = [
  "app.config.ts",
  "assets",
  "babel.config.cjs",
  "metro.config.js",
  "package-lock.json",
  "package.json",
  "public",
  "scripts/lib",
  "src",
  "tsconfig.json",
];
const stamp = `${root}dist/.sources`;

/** Builds the browser app into dist/ when its sources or settings changed since the last time. */
export async function buildWebApp() {
  const wanted = fingerprint();
  if (existsSync(stamp) && readFileSync(stamp, "utf8") === wanted) return "";
  rmSync(stamp, { force: true });
  const { code, output } = await run(["expo", "export", "--platform", "web"], { env: { CI: "1" } });
  if (code !== 0) throw new Obstacle(`${output}\nThe browser app could not be built.`);
  await makeQuickToOpen(`${root}dist`);
  writeFileSync(stamp, wanted);
  return output;
}

function fingerprint() {
  const hash = createHash("sha256");
  for (const file of sources.flatMap(filesOf).sort()) {
    hash.update(`${file}\n`).update(readFileSync(root + file));
  }
  for (const name of Object.keys(process.env).sort()) {
    if (name.startsWith("EXPO_PUBLIC_")) hash.update(`${name}=${process.env[name]}\n`);
  }
  return hash.digest("hex");
}

function filesOf(path) {
  if (statSync(root + path).isDirectory()) {
    return readdirSync(root + path).flatMap((name) => filesOf(`${path}/${name}`));
  }
  return path.includes(".test.") ? [] : [path];
}
