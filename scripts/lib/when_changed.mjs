import { createHash } from "node:crypto";
import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from "node:fs";
import { root } from "./command.mjs";

const sources = [
  "app.config.ts",
  "assets",
  "babel.config.cjs",
  "metro.config.cjs",
  "package-lock.json",
  "package.json",
  "public",
  "scripts/lib",
  "src",
  "tsconfig.json",
];

/** Builds an app, unless its sources and settings are those that the stamp beside it tells of. */
export async function whenChanged(stamp, build) {
  const wanted = fingerprint();
  if (existsSync(stamp) && readFileSync(stamp, "utf8") === wanted) return "";
  rmSync(stamp, { force: true });
  const output = await build();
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
