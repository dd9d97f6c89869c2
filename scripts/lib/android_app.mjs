import { run } from "./command.mjs";

/** Builds the Android app into one file that needs an engine and a phone around it, but no Android project. */
export function buildAndroidApp(file) {
  const output = ["--entry-file", "src/main.tsx", "--bundle-output", file];
  const options = ["--platform", "android", "--dev", "false", "--minify", "false", ...output];
  return run(["expo", "export:embed", ...options]);
}
