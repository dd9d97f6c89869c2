import { afterAll, beforeEach } from "vitest";
import { startMarketplace } from "./server.ts";
import type { Person } from "./world/people.ts";

export interface Answer {
  status: number;
  // biome-ignore lint/suspicious/noExplicitAny: whatever an endpoint answers
  body: any;
}

interface Circumstances {
  /** The Greek site, unless given. */
  site?: string;
  /** English, unless given. */
  language?: string;
  /** The token of a session that the test began itself. */
  token?: string;
}

/** A marketplace for the tests of one file, new for each of them, and people who use it. */
export async function startTesting() {
  const started = await startWithPeople();
  beforeEach(() => started.world.reset());
  afterAll(started.marketplace.close);
  return started;
}

/** The same for a script, which closes the marketplace itself. */
export async function startWithPeople() {
  const marketplace = await startMarketplace();
  const { world } = marketplace;

  function person(name: string): Person {
    const found = world.people.withEmail(`${name}@zarnel.test`);
    if (!found) throw new Error(`${name} has no account`);
    return found;
  }

  const tokenOf = (name: string) => world.accessTokens.issue(person(name).id);

  /** Sends a request for somebody, or for a visitor. */
  async function call(
    name: string | undefined,
    method: string,
    path: string,
    body?: object,
    { site = "gr", language = "en", token = name && tokenOf(name) }: Circumstances = {},
  ): Promise<Answer> {
    const response = await fetch(`${marketplace.url}/sites/${site}/api${path}`, {
      method,
      headers: {
        "content-type": "application/json",
        "accept-language": language,
        ...(token && { authorization: `Bearer ${token}` }),
      },
      body: body && JSON.stringify(body),
    });
    return { status: response.status, body: await response.json().catch(() => undefined) };
  }

  /** Repeats a request that asks for strong access, with the code that came by SMS. */
  async function callStrongly(...[name, method, path, body]: Parameters<typeof call>) {
    const refused = await call(name, method, path, body);
    const checksum = refused.body.error?.action_checksum;
    if (!checksum) return refused;
    const code = `/me/saa/authorize?sms_code=123456&action_checksum=${checksum}`;
    const { saa } = (await call(name, "POST", code)).body;
    return call(name, method, path, { ...body, saa });
  }

  return { marketplace, world, person, tokenOf, call, callStrongly };
}
