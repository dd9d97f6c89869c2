// The same world as `npm start`, but changes to the sources show at once.
import "./lib/node_version.mjs";
import { giveUp, start } from "./lib/command.mjs";
import { endWithNpm } from "./lib/npm.mjs";
import { installPackages } from "./lib/packages.mjs";
import { needPorts } from "./lib/port.mjs";

const children = [];

function keepRunning(command, env, stdin = "ignore") {
  const child = start(command, { stdio: [stdin, "inherit", "inherit"], env });
  child.on("exit", stop);
  children.push(child);
}

/** One without the other is of no use. */
function stop() {
  for (const child of children) child.kill();
  process.exit();
}

try {
  process.once("SIGINT", stop);
  process.once("SIGTERM", stop);
  endWithNpm();
  const port = Number(process.env.PORT || 8080);
  const appPort = port + 1;
  const ports = [port, appPort, port + 10]; // The last is the banks'.
  await needPorts(ports, "npm run dev");
  await installPackages();
  await needPorts(ports, "npm run dev"); // Somebody else may have taken one meanwhile.
  keepRunning(["tsx", "watch", "--clear-screen=false", "marketplace/main.ts"], {
    PORT: port,
    APP_ADDRESS: `http://localhost:${appPort}`,
  });
  const reach = process.env.HOST ? "--lan" : "--localhost";
  const app = ["expo", "start", "--port", `${appPort}`, reach];
  // It alone hears keys, or some, such as Ctrl+C, would be lost to the other.
  keepRunning(app, { EXPO_PUBLIC_MARKETPLACE: `http://localhost:${port}` }, "inherit");
} catch (error) {
  giveUp(error);
}
