import { afterAll } from "vitest";
import { ZLogger } from "@/packages/zlogger/zlogger";
import { type Marketplace, startMarketplace } from "../../../marketplace/server";
import { createServices } from "../create_services";
import { UserRepository } from "../data/user_repository";
import { AppEnvironment } from "../environment/app_environment";
import type { CountryOption } from "../environment/country_option";
import { locate, replaceServices, type Services } from "../locator";
import { settings } from "../settings";

export type { Marketplace };

/** A marketplace for the tests of one file. The settings lead to it from now on. */
export async function startTestMarketplace(): Promise<Marketplace> {
  const marketplace = await startMarketplace();
  afterAll(marketplace.close);
  const { url } = marketplace;
  settings.sites.greece = `${url}/sites/gr`;
  settings.sites.cyprus = `${url}/sites/cy`;
  settings.sites.bulgaria = `${url}/sites/bg`;
  settings.production.mangoBaseUrl = `${url}/outside/cards`;
  settings.autocompleteHost = `${url}/outside/autocomplete`;
  settings.realtimeHost = url;
  return marketplace;
}

/** Containers work with these from now on, on a country's public site. */
export function startTestServices({
  country = "greece" as CountryOption,
  logger = new ZLogger([]),
  users = new UserRepository(),
} = {}): Services {
  const environment = new AppEnvironment(country, "production", "en");
  const services = createServices(environment, logger, users);
  replaceServices(services);
  return services;
}

/** Requests are one of the marketplace's people's from now on. Gives the token. */
export async function signInAs(name: string): Promise<string> {
  const repository = locate("repository");
  const { accessToken = "" } = await repository.authenticate("zarnel123", `${name}@zarnel.test`);
  await repository.persistToken(accessToken);
  return accessToken;
}
