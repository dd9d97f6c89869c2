import { setTimeout as wait } from "node:timers/promises";
import type { Request, Route } from "@playwright/test";

/** The ways in which an endpoint answers badly. */
export const faults = {
  "error 500": (route: Route) => route.fulfill({ status: 500, body: "Bad gateway" }),
  "no answer": (route: Route) => route.abort("timedout"),
  nonsense: (route: Route) => route.fulfill({ body: "<h1>Bad gateway</h1>" }),
  "half an answer": async (route: Route) => {
    const response = await route.fetch();
    const text = await response.text();
    const isJson = response.headers()["content-type"]?.includes("json");
    const half = isJson ? JSON.stringify(JSON.parse(text, halve)) : text.slice(text.length / 2);
    await route.fulfill({ response, body: half });
  },
  "refused token": (route: Route) =>
    route.fulfill({ status: 401, json: { message: "Please log in" } }),
  slow: async (route: Route) => {
    await wait(5000);
    await route.fallback();
  },
};

export type FaultName = keyof typeof faults;

/** Of the later half of an object's members every other one is missing, the rest is null. */
function halve(_name: string, value: unknown) {
  if (typeof value !== "object" || value === null || Array.isArray(value)) return value;
  const members = Object.entries(value);
  const later = members.splice(Math.ceil(members.length / 2)).filter((_, place) => place % 2);
  return Object.fromEntries([...members, ...later.map(([name]) => [name, null])]);
}

/** Numbers, and names that a server made up. */
const ids = /[0-9a-f]{8}(-?[0-9a-f]{4}){3}-?[0-9a-f]{12}|\d{2,}/g;

/** "GET /items/:id", the same on every country site and each time that the world begins. */
export function endpointOf(request: Request): string {
  const { pathname, searchParams } = new URL(request.url());
  const path = pathname.replace(/^(\/sites\/[^/]+)?(\/api)?/, "").replace(ids, ":id");
  const isNextPage = Number(searchParams.get("page")) > 1;
  return `${request.method()} ${path}${isNextPage ? " (next page)" : ""}`;
}
