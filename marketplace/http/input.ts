import type { FastifyInstance, FastifyRequest } from "fastify";
import { invalid, notFound, Refusal, required } from "./refusal.ts";

/** The client names JSON as its content type even when it sends nothing. */
export function acceptEmptyBodies(server: FastifyInstance) {
  server.removeContentTypeParser("application/json");
  server.addContentTypeParser(
    "application/json",
    { parseAs: "string" },
    async (_request: FastifyRequest, body: string) => {
      if (!body) return {};
      try {
        return JSON.parse(body);
      } catch {
        throw new Refusal(400, "bad_request", "The body is not JSON");
      }
    },
  );
}

export function acceptForms(server: FastifyInstance) {
  server.addContentTypeParser(
    "application/x-www-form-urlencoded",
    { parseAs: "string" },
    async (_: FastifyRequest, body: string) => Object.fromEntries(new URLSearchParams(body)),
  );
}

/** The texts and numbers of a JSON body, as texts; other members are left out. */
export function fieldsOf(request: FastifyRequest): Record<string, string | undefined> {
  const entries = Object.entries((request.body ?? {}) as Record<string, unknown>);
  return Object.fromEntries(
    entries
      .filter(([, value]) => typeof value === "string" || typeof value === "number")
      .map(([name, value]) => [name, String(value)]),
  );
}

/** Refuses a form in which one of these is empty. */
export function requireFields(request: FastifyRequest, ...names: string[]) {
  const fields = fieldsOf(request);
  const missing = names.filter((name) => !fields[name]?.trim());
  if (missing.length === 0) return fields;
  throw invalid(Object.fromEntries(missing.map((name) => [name, required])));
}

export function queryOf(request: FastifyRequest) {
  return request.query as Record<string, string | undefined>;
}

/** An address with the id of something: "/api/items/:id". */
export interface WithId {
  Params: { id: string };
}

/** What a map holds under an id of the request's address; anything else is not found. */
export function found<Item>(items: Map<string, Item>, id: unknown): Item {
  const item = items.get(String(id));
  if (item === undefined) throw notFound();
  return item;
}
