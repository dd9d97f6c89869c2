// Everything that the app needs, from a fresh clone to an open address.
import "./lib/node_version.mjs";
import { giveUp } from "./lib/command.mjs";
import { endWithNpm } from "./lib/npm.mjs";
import { installPackages } from "./lib/packages.mjs";
import { freePort } from "./lib/port.mjs";
import { buildWebApp } from "./lib/web_app.mjs";

try {
  endWithNpm();
  const port = await freePort(Number(process.env.PORT || 8080), "npm start");
  await freePort(port + 10, "npm start"); // This is the banks' port.
  process.env.PORT = port;
  await installPackages();
  console.log("Building the app…");
  await buildWebApp();
  const { register } = await import("tsx/esm/api");
  register();
  await import("../marketplace/main.ts");
} catch (error) {
  giveUp(error);
}
