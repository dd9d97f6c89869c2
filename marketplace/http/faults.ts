import { Readable } from "node:stream";
import { setTimeout as wait } from "node:timers/promises";
import type { FastifyInstance, FastifyRequest } from "fastify";
import type { Fault } from "../world/world.ts";
import { Refusal } from "./refusal.ts";

declare module "fastify" {
  interface FastifyRequest {
    fault: Fault | undefined;
    /** The body of a request that was on its way for long. */
    arrived: Buffer | undefined;
  }
}

/** Lets tests make the next requests to a path go wrong. Who asks is looked up afterwards. */
export function simulateFaults(server: FastifyInstance) {
  server.decorateRequest("fault", undefined);
  server.decorateRequest("arrived", undefined);

  server.post("/_control/fault", async (request) => {
    server.world.fail(request.body as Fault);
    return { success: true };
  });

  server.addHook("onRequest", async (request, reply) => {
    const fault = takeFault(server, request);
    if (!fault) return;
    request.fault = fault;
    if (fault.delay) {
      // What its sender takes back can't be read any more; forms with files are read by others.
      const isJson = request.headers["content-type"]?.includes("json");
      if (isJson) request.arrived = Buffer.concat(await request.raw.toArray());
      await wait(fault.delay);
    }
    if (fault.answer === "drop") {
      reply.hijack();
      request.raw.socket.destroy();
    } else if (fault.answer === "nonsense") {
      return reply.type("text/html").send("<html><body><h1>Bad gateway</h1></body></html>");
    } else if (fault.status) {
      throw new Refusal(
        fault.status,
        fault.code ?? "error",
        fault.message ?? "The request was refused",
        fault.error,
      );
    }
  });

  server.addHook("preParsing", async ({ arrived }, _reply, body) =>
    arrived ? Readable.from([arrived]) : body,
  );

  server.addHook("preSerialization", async (request, _reply, answer) => {
    if (!request.fault?.without || typeof answer !== "object" || !answer) return answer;
    return withoutKeys(answer, request.fault.without);
  });

  server.addHook("onSend", async (request, reply, body) => {
    const { lateness, answer } = request.fault ?? {};
    if (lateness) await wait(lateness);
    if (answer === "lost") {
      reply.removeHeader("content-length");
      return Readable.from(brokenOff());
    }
    if (answer !== "half" || typeof body !== "string") return body;
    reply.removeHeader("content-length");
    return body.slice(0, body.length / 2);
  });
}

/** Most answers are a little late, and a few very. What tests order comes at once. */
export function answerLate(server: FastifyInstance, longest: number) {
  server.addHook("onSend", async ({ url }) => {
    if (!url.startsWith("/_control")) await wait(Math.random() ** 2 * longest);
  });
}

/** Ends the connection after the first character: without any, browsers send the request again. */
async function* brokenOff() {
  yield "{";
  throw new Error("The connection is lost");
}

function takeFault(server: FastifyInstance, request: FastifyRequest) {
  const path = request.url.split("?")[0]?.replace(/^\/api/, "");
  const { faults } = server.world;
  const fault = faults.find(
    (each) => each.path === path && (each.method ?? request.method) === request.method,
  );
  if (fault && --fault.times === 0) faults.splice(faults.indexOf(fault), 1);
  return fault;
}

/** The answer without the members named by dotted paths ("user.channel"). */
function withoutKeys(answer: object, paths: string[]) {
  const copy = structuredClone(answer);
  for (const path of paths) {
    const keys = path.split(".");
    const last = keys.pop();
    const holder = keys.reduce<Record<string, unknown> | undefined>(
      (value, key) => value?.[key] as Record<string, unknown> | undefined,
      copy as Record<string, unknown>,
    );
    if (holder && last) delete holder[last];
  }
  return copy;
}
