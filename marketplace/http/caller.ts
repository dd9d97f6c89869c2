import type { FastifyInstance, FastifyRequest } from "fastify";
import type { Person } from "../world/people.ts";
import type { Site } from "../world/site.ts";
import { type SiteCode, siteCodes } from "../world/site_code.ts";
import type { World } from "../world/world.ts";
import { chooseLanguage, type Language } from "./language.ts";
import { Refusal } from "./refusal.ts";

declare module "fastify" {
  interface FastifyInstance {
    world: World;
    bankPort: number;
  }
  interface FastifyRequest {
    /** The country site that the request is for. */
    site: Site;
    /** The site's address as the caller knows it, without a trailing slash. */
    base: string;
    lang: Language;
    /** Who is signed in, if anyone. */
    person: Person | undefined;
  }
}

/**
 * One port serves all country sites: each has its address under /sites. Staging and
 * developer servers ("/sites/gr-staging1") are the same site as the public one.
 */
const sitePrefix = /^\/sites\/(gr|cy|bg)(-\w+)?(?=[/?]|$)/;

export function withoutSite(url: string) {
  const rest = url.replace(sitePrefix, "");
  return rest.startsWith("/") ? rest : `/${rest}`;
}

export function recogniseCaller(server: FastifyInstance) {
  server.decorateRequest("site", null as unknown as Site);
  server.decorateRequest("base", "");
  server.decorateRequest("lang", "en");
  server.decorateRequest("person", undefined);

  server.addHook("onRequest", async (request) => {
    const prefix = request.originalUrl.match(sitePrefix);
    const code: SiteCode = siteCodes.find((site) => site === prefix?.[1]) ?? "gr";
    request.site = server.world.sites[code];
    request.base = `${request.protocol}://${request.host}${prefix?.[0] ?? ""}`;
    request.lang = chooseLanguage(request.headers["accept-language"], request.site.language);
    const token = request.headers.authorization?.match(/^Bearer (.+)$/)?.[1];
    request.person = token ? personWithToken(server.world, token) : undefined;

    if (!request.url.startsWith("/api/") || request.url.startsWith("/api/app.json")) return;
    refuseOldVersions(request, server.world.minimumVersion);
    refuseBlocked(request);
  });
}

/** The caller finds the banks there. */
export const bankAddress = ({ protocol, hostname, server }: FastifyRequest) =>
  `${protocol}://${hostname}:${server.bankPort}/outside/bank`;

function personWithToken({ people, accessTokens }: World, token: string) {
  return people.get(accessTokens.holderOf(token) ?? "");
}

/** The signed-in person; a request without one is refused. */
export function signedIn(request: FastifyRequest): Person {
  if (!request.person) {
    throw new Refusal(401, "unauthenticated", {
      en: "Please log in to continue",
      el: "Συνδεθείτε για να συνεχίσετε",
      bg: "Влезте в профила си, за да продължите",
    });
  }
  return request.person;
}

function refuseOldVersions(request: FastifyRequest, minimum: string) {
  const version = request.headers["x-app-version"];
  if (typeof version !== "string" || !isLower(version, minimum)) return;
  throw new Refusal(412, "unsupported_app_version", {
    en: "This version of the app is no longer supported",
    el: "Αυτή η έκδοση της εφαρμογής δεν υποστηρίζεται πλέον",
    bg: "Тази версия на приложението вече не се поддържа",
  });
}

function refuseBlocked(request: FastifyRequest) {
  const blocked = request.person?.blockedUntil;
  // A blocked person may still sign out.
  if (!request.person || !blocked || request.url.startsWith("/api/auth/logout")) return;
  throw new Refusal(
    403,
    "user.blocked",
    {
      en: "Your account has been blocked",
      el: "Ο λογαριασμός σας έχει αποκλειστεί",
      bg: "Профилът ви е блокиран",
    },
    { ip: request.ip, user_id: request.person.id, expires_at: blocked.toISOString() },
  );
}

function isLower(version: string, minimum: string) {
  const [own, least] = [version, minimum].map((text) =>
    text.split(".").map((part) => Number.parseInt(part, 10) || 0),
  );
  for (let i = 0; i < 3; i++) {
    const difference = (own?.[i] ?? 0) - (least?.[i] ?? 0);
    if (difference !== 0) return difference < 0;
  }
  return false;
}
