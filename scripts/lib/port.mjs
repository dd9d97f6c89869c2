import { createServer } from "node:net";
import { Obstacle } from "./command.mjs";

/** Answers the port when it can be used. */
export async function freePort(port, command) {
  if (!(port > 0 && port < 65536)) throw new Obstacle("PORT has to be a number from 1 to 65535.");
  if (await isFree(port)) return port;
  throw new Obstacle(
    `Port ${port} is in use: stop what uses it, or take another one with PORT=${port + 1} ${command}.`,
  );
}

function isFree(port) {
  const probe = createServer();
  return new Promise((resolve, reject) => {
    probe.once("error", (error) => (error.code === "EADDRINUSE" ? resolve(false) : reject(error)));
    probe.listen(port, "127.0.0.1", () => probe.close(() => resolve(true)));
  });
}
