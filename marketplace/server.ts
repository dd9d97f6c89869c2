import { setDefaultAutoSelectFamilyAttemptTimeout } from "node:net";
import { join } from "node:path";
import fastifyMultipart from "@fastify/multipart";
import fastifyWebsocket from "@fastify/websocket";
import fastify, { type FastifyInstance } from "fastify";
import { areas } from "./areas/areas.ts";
import { serveApp } from "./http/app_files.ts";
import { recogniseCaller, withoutSite } from "./http/caller.ts";
import { allowOtherOrigins } from "./http/cors.ts";
import { answerLate, simulateFaults } from "./http/faults.ts";
import { acceptEmptyBodies } from "./http/input.ts";
import { answerInLanguage } from "./http/language.ts";
import { answerRefusals } from "./http/refusal.ts";
import { banks } from "./outside/banks.ts";
import { keepCompany } from "./world/company.ts";
import type { Person } from "./world/people.ts";
import { World } from "./world/world.ts";

// "localhost" may be two addresses. Who asks in this process gives up the right one after a quarter of a second
// otherwise, although it is only too busy to notice that it is connected.
setDefaultAutoSelectFamilyAttemptTimeout(20_000);

interface Options {
  /** With 0 it takes any free port. */
  port?: number;
  /** The port of the banks, whose pages the app tells from the marketplace's own. */
  bankPort?: number;
  host?: string;
  /** People who don't use the app now answer what is said to them. */
  hasCompany?: boolean;
  /** Each answer takes longer, by up to so many milliseconds. */
  lateness?: number;
}

export interface Marketplace {
  url: string;
  port: number;
  world: World;
  close(): Promise<void>;
}

function createServer(world: World): FastifyInstance {
  const server = fastify({
    rewriteUrl: (request) => withoutSite(request.url ?? "/"),
    bodyLimit: 30 * 1024 * 1024,
    forceCloseConnections: true,
    routerOptions: { ignoreTrailingSlash: true },
  });
  server.decorate("world", world);
  acceptEmptyBodies(server);
  allowOtherOrigins(server);
  simulateFaults(server);
  recogniseCaller(server);
  answerInLanguage(server);
  answerRefusals(server);
  return server;
}

async function listen(server: FastifyInstance, port: number, host: string): Promise<number> {
  await server.listen({ port, host });
  const address = server.server.address();
  return typeof address === "object" && address ? address.port : port;
}

export async function startMarketplace({
  port = 0,
  bankPort = 0,
  host = "127.0.0.1",
  hasCompany = false,
  lateness = 0,
}: Options = {}): Promise<Marketplace> {
  const world = new World();
  const bank = createServer(world);
  await bank.register(banks);

  const server = createServer(world);
  server.decorate("bankPort", await listen(bank, bankPort, host));
  server.addHook("onClose", () => bank.close());

  if (lateness) answerLate(server, lateness);

  if (hasCompany) {
    const present = new Set<Person>();
    server.addHook("preHandler", async ({ person }) => {
      if (person) present.add(person);
    });
    keepCompany(world, (person) => !present.has(person));
  }

  await server.register(fastifyMultipart, { limits: { fileSize: 25 * 1024 * 1024 } });
  await server.register(fastifyWebsocket);
  for (const area of areas) await server.register(area);
  await serveApp(server, join(import.meta.dirname, "../dist"));

  const clockwork = setInterval(() => world.clock.turn(), 500);
  server.addHook("onClose", async () => clearInterval(clockwork));

  const actualPort = await listen(server, port, host);
  return {
    url: `http://localhost:${actualPort}`,
    port: actualPort,
    world,
    close: () => server.close(),
  };
}
