import type { LinkingOptions, NavigationState, PartialState } from "@react-navigation/native";
import { settings } from "@/core/settings";
import { readAddress, writeAddress } from "./address";
import type { PageParams } from "./app_router";
import type { PageRow } from "./page_row";
import { openable, routes } from "./routes";
import { unnamedPage } from "./unnamed_page";

const table = Object.entries(routes) as [string, PageRow<unknown>][];

/** In the browser every page has its own address; an address opens its page above home. */
export const pageLinks: LinkingOptions<Record<string, PageParams | undefined>> = {
  prefixes: [],
  getPathFromState: (state) => addressOf(state),
  getStateFromPath: (address) => ({ routes: [{ name: "/" }, ...pageAt(address)] }),
};

function addressOf(state: NavigationState | PartialState<NavigationState>): string {
  const open = state.routes.slice(0, (state.index ?? state.routes.length - 1) + 1);
  // A page without a name shares the address of the page below.
  const front = open.findLast(({ name }) => name !== unnamedPage);
  const route = routes[front?.name as keyof typeof routes] as PageRow<unknown> | undefined;
  if (!front || !route) return "/";
  const { args, values, now } = (front.params ?? {}) as PageParams;
  if (now) return writeAddress(route.address, route.toAddress?.(now) ?? now);
  const isComplete = openable(front.name, args) === front.name;
  const carried = values ?? (isComplete ? route.toAddress?.(args) : undefined) ?? args ?? {};
  return writeAddress(route.address, carried);
}

/** The addresses of the links that the sites send and people share, and the pages that they lead to. */
const shared = [
  ["/product", "/l/:id"],
  ["/product", "/items/:id"],
  ["/sold_product", "/sold-items/:id"],
  ["/search", "/items?*"],
  ["/search", "/users/:seller?*"],
  ["/reset_password", "/password/reset/:token"],
  ["/confirm_account", "/register/confirm/:confirmAccountToken"],
] as const;

const patterns = [...shared, ...table.map(([name, { address }]) => [name, address] as const)];

function pageAt(address: string): { name: string; params: PageParams }[] {
  const onSite = withoutSite(address);
  for (const [name, pattern] of patterns) {
    const values = readAddress(pattern, onSite);
    if (values && name !== "/") return [{ name, params: { values } }];
  }
  return [];
}

/** A site may lie below a path of its host. */
function withoutSite(address: string): string {
  const paths = Object.values(settings.sites).map((site) => site.replace(/^\w+:\/\/[^/]+/, ""));
  const site = paths.find((path) => path !== "" && address.startsWith(`${path}/`));
  return site === undefined ? address : address.slice(site.length);
}
