// Everything that the app needs, from a fresh clone to an open address.
import "./lib/node_version.mjs";
import { giveUp } from "./lib/command.mjs";
import { installPackages } from "./lib/packages.mjs";
import { freePort } from "./lib/port.mjs";
import { buildWebApp } from "./lib/web_app.mjs";

try {
  process.env.PORT = await freePort(Number(process.env.PORT || 8080), "npm start");
  await installPackages();
  console.log("Building the app…");
  await buildWebApp();
  const { register } = await import("tsx/esm/api");
  register();
  await import("../marketplace/main.ts");
  endWithParent();
} catch (error) {
  giveUp(error);
}

/** npm hands a request to stop to its shell alone, which would leave the server behind. */
function endWithParent() {
  const parent = process.ppid;
  const look = () => process.ppid === parent || process.kill(process.pid, "SIGTERM");
  if (process.env.npm_lifecycle_event) setInterval(look, 500).unref();
}
