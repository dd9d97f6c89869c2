import { setTimeout as wait } from "node:timers/promises";
import type { Request, Route } from "@playwright/test";
import type { Fault as MarketplaceFault } from "../../marketplace/world/world.ts";
import type { World } from "../support/world.ts";

interface Fault {
  spoil(route: Route, world: World): Promise<unknown>;
  /** The request is carried out, whatever the app hears of it. This fault strikes once. */
  isDoneAnyway?: true;
  /** Strikes only those who are signed in. */
  isOfSession?: true;
}

/** The app waits less long for an answer, unless it sends files. */
export const tooLong = 13_000;

const answering = (spoil: Fault["spoil"]): Fault => ({ spoil });

const doneAnyway = (how: Partial<MarketplaceFault>): Fault => ({
  isDoneAnyway: true,
  spoil: async (route, world) => {
    const request = route.request();
    await world.fail({ path: pathOf(request), method: request.method(), ...how });
    await route.fallback();
  },
});

/** The server has ended the session by the time that it is asked for what strangers don't get. */
const sessionOver: Fault = {
  isOfSession: true,
  spoil: async (route) => {
    const request = route.request();
    const { authorization, ...headers } = request.headers();
    const response = await route.fetch({ headers });
    const isForStrangers = response.status() !== 401;
    if (isForStrangers && request.method() === "GET") return route.fallback();
    const logout = request.url().replace(/\/api\/.*/, "/api/auth/logout");
    if (authorization && !isForStrangers) {
      await fetch(logout, { method: "POST", headers: { authorization } });
    }
    return route.fulfill({ response });
  },
};

/** An endpoint can answer badly in these ways. */
export const faults = {
  "error 500": answering((route) => route.fulfill({ status: 500, body: "Bad gateway" })),
  "no answer": answering((route) => route.abort("timedout")),
  nonsense: answering((route) => route.fulfill({ body: "<h1>Bad gateway</h1>" })),
  "half an answer": answering(async (route) => {
    const response = await route.fetch();
    const text = await response.text();
    const isJson = response.headers()["content-type"]?.includes("json");
    const half = isJson ? JSON.stringify(JSON.parse(text, halve)) : text.slice(text.length / 2);
    await route.fulfill({ response, body: half });
  }),
  "refused without a word": answering((route) => route.fulfill({ status: 422 })),
  "too many requests": answering((route) => route.fulfill({ status: 429 })),
  "refused token": answering((route) =>
    route.fulfill({ status: 401, json: { message: "Please log in" } }),
  ),
  "session over": sessionOver,
  slow: answering(async (route) => {
    await wait(5000);
    await route.fallback();
  }),
  "done, but the answer is late": doneAnyway({ lateness: tooLong }),
  "done, but the answer is lost": doneAnyway({ answer: "lost" }),
  "done when the app has given up": doneAnyway({ delay: tooLong }),
};

export type FaultName = keyof typeof faults;

/** The app tells others this on its own account, and nobody waits for it. */
export const isNotice = (endpoint: string) =>
  /\/(fcm|broadcasting\/auth|statistics\/store|logout|cards\/registration\/:id)$/.test(endpoint);

/** Whether an endpoint does something that people want to be done. */
export const isDeed = (endpoint: string) => !/^(GET|HEAD) /.test(endpoint) && !isNotice(endpoint);

/** Of the later half of an object's members every other one is missing, the rest is null. */
function halve(_name: string, value: unknown) {
  if (typeof value !== "object" || value === null || Array.isArray(value)) return value;
  const members = Object.entries(value);
  const later = members.splice(Math.ceil(members.length / 2)).filter((_, place) => place % 2);
  return Object.fromEntries([...members, ...later.map(([name]) => [name, null])]);
}

/** These are numbers, and names that a server made up. */
const ids = /[0-9a-f]{8}(-?[0-9a-f]{4}){3}-?[0-9a-f]{12}|\d{2,}/g;

/** Leaves out the country site. */
const pathOf = (request: Request) =>
  new URL(request.url()).pathname.replace(/^(\/sites\/[^/]+)?(\/api)?/, "");

/** Gives "GET /items/:id", the same on every country site and each time that the world begins. */
export function endpointOf(request: Request): string {
  const { searchParams } = new URL(request.url());
  const path = pathOf(request).replace(ids, ":id");
  const isNextPage = Number(searchParams.get("page")) > 1;
  return `${request.method()} ${path}${isNextPage ? " (next page)" : ""}`;
}
