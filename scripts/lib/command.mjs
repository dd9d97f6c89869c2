import { spawn } from "node:child_process";
import { delimiter } from "node:path";
import { fileURLToPath } from "node:url";

export const root = fileURLToPath(new URL("../..", import.meta.url));

/** A fault that the reader can mend: shown as its one sentence. */
export class Obstacle extends Error {}

/** Ends the script: an obstacle with its sentence, any other error with all it knows. */
export function giveUp(error) {
  console.error(error instanceof Obstacle ? `\n${error.message}` : error);
  process.exit(1);
}

/**
 * Runs a command to its end and answers its exit code and everything that it printed.
 * Commands of installed packages are found by their name.
 */
export function run(command, { env = {}, cwd = root, signal } = {}) {
  const [name, ...args] = command;
  const path = `${root}node_modules/.bin${delimiter}${process.env.PATH}`;
  const colour = process.stdout.isTTY ? { FORCE_COLOR: "1" } : { NO_COLOR: "1" };
  const child = spawn(name, args, {
    cwd,
    env: { ...process.env, ...colour, EXPO_NO_TELEMETRY: "1", ...env, PATH: path },
    stdio: ["ignore", "pipe", "pipe"],
    shell: process.platform === "win32",
    signal,
    killSignal: "SIGKILL",
  });
  let output = "";
  child.stdout.on("data", (text) => (output += text));
  child.stderr.on("data", (text) => (output += text));
  return new Promise((resolve) => {
    child.on("error", (error) => resolve({ code: 1, output: `${output}${error.message}` }));
    child.on("close", (code) => resolve({ code: code ?? 1, output }));
  });
}
