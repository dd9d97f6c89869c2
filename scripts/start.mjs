// Everything that the app needs, from a fresh clone to an open address.
import "./lib/node_version.mjs";
import { giveUp } from "./lib/command.mjs";
import { endWithNpm } from "./lib/npm.mjs";
import { installPackages } from "./lib/packages.mjs";
import { needPorts } from "./lib/port.mjs";
import { buildWebApp } from "./lib/web_app.mjs";

try {
  endWithNpm();
  const port = Number(process.env.PORT || 8080);
  const ports = [port, port + 10]; // The second is the banks'.
  await needPorts(ports, "npm start");
  process.env.PORT = port;
  await installPackages();
  console.log("Building the app…");
  await buildWebApp();
  await needPorts(ports, "npm start"); // Somebody else may have taken one meanwhile.
  const { register } = await import("tsx/esm/api");
  register();
  await import("../marketplace/main.ts");
} catch (error) {
  giveUp(error);
}
