import { ZLogger } from "@/packages/zlogger/zlogger";
import { type Marketplace, startMarketplace } from "../../../marketplace/server";
import { createServices } from "../create_services";
import { UserRepository } from "../data/user_repository";
import { AppEnvironment } from "../environment/app_environment";
import type { CountryOption } from "../environment/country_option";
import type { Services } from "../locator";
import { settings } from "../settings";

export type { Marketplace };

/** Starts a marketplace for the tests of one file. The settings lead to it from now on. */
export async function startTestMarketplace(): Promise<Marketplace> {
  const marketplace = await startMarketplace();
  const { url } = marketplace;
  settings.sites.greece = `${url}/sites/gr`;
  settings.sites.cyprus = `${url}/sites/cy`;
  settings.sites.bulgaria = `${url}/sites/bg`;
  settings.production.mangoBaseUrl = `${url}/outside/cards`;
  settings.autocompleteHost = `${url}/outside/autocomplete`;
  settings.realtimeHost = url;
  return marketplace;
}

/** Containers work with these on a country's public site. */
export function createTestServices({
  country = "greece" as CountryOption,
  logger = new ZLogger([]),
  users = new UserRepository(),
} = {}): Services {
  return createServices(new AppEnvironment(country, "production", "en"), logger, users);
}
