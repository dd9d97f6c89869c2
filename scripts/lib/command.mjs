import { spawn } from "node:child_process";
import { delimiter, join } from "node:path";
import { fileURLToPath } from "node:url";

export const root = fileURLToPath(new URL("../..", import.meta.url));

/** A fault that the reader can mend: shown as its one sentence. */
export class Obstacle extends Error {}

/** Ends the script: an obstacle with its sentence, any other error with all it knows. */
export function giveUp(error) {
  console.error(error instanceof Obstacle ? `\n${error.message}` : error);
  process.exit(1);
}

/** Starts a command. Those of installed packages are found by their name. */
export function start(command, { env, ...options } = {}) {
  const path = [join(root, "node_modules", ".bin"), process.env.PATH].join(delimiter);
  // On Windows they are scripts of a shell, which takes one line and splits it at blanks.
  const shell = process.platform === "win32";
  const line = command.map((part) => (part.includes(" ") ? `"${part}"` : part)).join(" ");
  const [name, ...args] = shell ? [line] : command;
  return spawn(name, args, {
    cwd: root,
    ...options,
    env: { ...process.env, EXPO_NO_TELEMETRY: "1", ...env, PATH: path },
    shell,
  });
}

/** Runs a command to its end and answers its exit code and everything that it printed. */
export function run(command, { env, ...options } = {}) {
  const colour = process.stdout.isTTY ? { FORCE_COLOR: "1" } : { NO_COLOR: "1" };
  const child = start(command, {
    ...options,
    env: { ...colour, ...env },
    stdio: ["ignore", "pipe", "pipe"],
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
