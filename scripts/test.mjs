// Everything that is checked before a change is good, from a fresh clone to one last line of numbers.
import "./lib/node_version.mjs";
import { cpSync, existsSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from "node:fs";
import os from "node:os";
import { join } from "node:path";
import { buildAndroidApp } from "./lib/android_app.mjs";
import { installChromium } from "./lib/chromium.mjs";
import { giveUp, root, run } from "./lib/command.mjs";
import { installPackages } from "./lib/packages.mjs";
import { buildWebApp } from "./lib/web_app.mjs";

const work = mkdtempSync(join(os.tmpdir(), "zarnel-"));
const androidApp = join(work, "main.js");
process.on("exit", () => rmSync(work, { recursive: true, force: true }));
const total = { passed: 0, failed: 0 };

/** Each check answers the exit code, the output and, where it runs tests, their numbers. */
const checks = {
  "browser build": () => buildWebApp().then((output) => ({ code: 0, output })),
  "Android bundle": () =>
    run(["expo", "export", "--platform", "android", "--output-dir", join(work, "bundle")], {
      env: { CI: "1" },
    }),
  "Android start": androidStart,
  "Android project": androidProject,
  "types in the browser": () => run(["tsc", "--noEmit", "-p", "tsconfig.json"]),
  "types on Android": () => run(["tsc", "--noEmit", "-p", "tsconfig.android.json"]),
  logic: async () => {
    const report = join(work, "logic.json");
    const outcome = await run([
      "vitest",
      "run",
      "--reporter=default",
      "--reporter=json",
      `--outputFile=${report}`,
    ]);
    const numbers = readReport(report);
    return { ...outcome, passed: numbers?.numPassedTests, failed: numbers?.numFailedTests };
  },
  texts: () => run(["node", "scripts/texts.mjs", "check"]),
  style: () => run(["biome", "check", "."]),
  imports: () =>
    run(["depcruise", "src", "marketplace", "journeys", "--config", ".dependency-cruiser.cjs"]),
  "next pages": () => run(["depcruise", "src", "--config", ".dependency-cruiser-next-pages.cjs"]),
};

async function journeys() {
  const report = join(work, "journeys.json");
  const outcome = await run(["playwright", "test"], {
    env: { PLAYWRIGHT_JSON_OUTPUT_NAME: report },
  });
  const numbers = readReport(report)?.stats;
  return { ...outcome, passed: numbers?.expected, failed: numbers?.unexpected };
}

/** The weight of the first page: it must not grow with the pages that come later. */
async function firstLoad() {
  const outcome = await run(["tsx", "journeys/first_load.ts"]);
  return { ...outcome, note: outcome.output.trim() };
}

/** Starts the Android app as its engine would, with a made-up phone around it. */
async function androidStart() {
  const built = await buildAndroidApp(androidApp);
  if (built.code !== 0) return built;
  const started = await run(["tsx", "journeys/phone/first_start.ts", androidApp]);
  return started.code === 0 ? run(["tsx", "journeys/phone/life.ts", androidApp]) : started;
}

/** Does on made-up phones what people do on each page. */
async function androidPages() {
  const outcome = await run(["tsx", "journeys/phone/visits.ts", androidApp]);
  return { ...outcome, note: outcome.output.trim() };
}

/** Makes the Android project in a copy, so that a developer's own android/ stays as it is. */
async function androidProject() {
  const copy = join(work, "android");
  for (const path of ["app.config.ts", "assets", "package.json", "src/main.tsx", "tsconfig.json"]) {
    cpSync(join(root, path), join(copy, path), { recursive: true });
  }
  symlinkSync(join(root, "node_modules"), join(copy, "node_modules"), "junction");
  return run(["expo", "prebuild", "--platform", "android", "--no-install"], {
    cwd: copy,
    env: { CI: "1" },
  });
}

const readReport = (file) => existsSync(file) && JSON.parse(readFileSync(file, "utf8"));

async function check(name, carryOut) {
  const start = Date.now();
  const {
    code,
    output,
    passed = 0,
    failed = 0,
    note = "",
  } = await carryOut().catch((error) => ({
    code: 1,
    output: error.message,
  }));
  const hasTests = passed + failed > 0;
  total.passed += hasTests ? passed : Number(code === 0);
  total.failed += code === 0 ? 0 : Math.max(failed, 1);

  const seconds = `${((Date.now() - start) / 1000).toFixed(0)} s`;
  const details = [seconds, hasTests && `${passed} passed`, note].filter(Boolean).join(", ");
  if (code === 0) console.log(`✓ ${name} (${details})`);
  else console.log(`\n✗ ${name} (${seconds})\n${output.trimEnd()}\n`);
  return code === 0;
}

/** Runs the checks side by side, as many at a time as the machine carries. */
async function checkAll() {
  const waiting = Object.entries(checks);
  const outcomes = {};
  const worker = async () => {
    for (let next = waiting.shift(); next; next = waiting.shift()) {
      outcomes[next[0]] = await check(...next);
    }
  };
  await Promise.all(Array.from({ length: Math.ceil(os.availableParallelism() / 2) }, worker));
  return outcomes;
}

try {
  await Promise.all([installPackages(), installChromium()]);
  const outcomes = await checkAll();
  if (outcomes["Android start"]) await check("Android pages", androidPages);
  // Journeys measure time as a person feels it: they have the machine to themselves.
  if (outcomes["browser build"]) {
    await check("first load", firstLoad);
    await check("journeys", journeys);
  } else console.log("✗ journeys need the browser build");
} catch (error) {
  giveUp(error);
}
console.log(`\n${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed ? 1 : 0;
