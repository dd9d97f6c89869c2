// The same world as `npm start`, but changes to the sources show at once.
import "./lib/node_version.mjs";
import { spawn } from "node:child_process";
import { giveUp, root } from "./lib/command.mjs";
import { installPackages } from "./lib/packages.mjs";
import { freePort } from "./lib/port.mjs";

const bin = `${root}node_modules/.bin/`;
const children = [];

function keepRunning(command, args, env) {
  const child = spawn(bin + command, args, {
    cwd: root,
    stdio: "inherit",
    env: { ...process.env, ...env },
    shell: process.platform === "win32",
  });
  child.on("exit", stop);
  children.push(child);
}

function stop() {
  for (const child of children) child.kill();
  process.exitCode = 0;
}

try {
  const port = await freePort(Number(process.env.PORT || 8080), "npm run dev");
  const appPort = await freePort(port + 1, "npm run dev");
  await installPackages();
  process.once("SIGINT", stop);
  process.once("SIGTERM", stop);
  keepRunning("tsx", ["watch", "marketplace/main.ts"], { PORT: port });
  keepRunning("expo", ["start", "--web", "--port", appPort], {
    EXPO_PUBLIC_MARKETPLACE: `http://localhost:${port}`,
    EXPO_NO_TELEMETRY: "1",
  });
} catch (error) {
  giveUp(error);
}
