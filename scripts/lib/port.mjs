import { createServer } from "node:net";
import { Obstacle } from "./command.mjs";

/** Gives up, with a way out, unless all of the ports can be used. */
export async function needPorts(ports, command) {
  for (const port of ports) {
    if (!(port > 0 && port < 65536)) throw new Obstacle("PORT has to be a number from 1 to 65535.");
    // A browser may take either for "localhost".
    if ((await isFree(port, "127.0.0.1")) && (await isFree(port, "::1"))) continue;
    throw new Obstacle(
      `Port ${port} is in use: stop what uses it, or take another one with PORT=${port + 1} ${command}.`,
    );
  }
}

function isFree(port, host) {
  const probe = createServer();
  return new Promise((resolve, reject) => {
    probe.once("error", (error) => {
      if (error.code === "EADDRINUSE") resolve(false);
      else if (/EADDRNOTAVAIL|EAFNOSUPPORT/.test(error.code)) resolve(true);
      else reject(error);
    });
    probe.listen(port, host, () => probe.close(() => resolve(true)));
  });
}
