import type { LinkingOptions, NavigationState, PartialState } from "@react-navigation/native";
import { readAddress, writeAddress } from "./address";
import type { PageParams } from "./app_router";
import { type Route, routes } from "./routes";

const table = Object.entries(routes) as [string, Route<unknown>][];

/** In the browser every page has its own address; an address opens its page above home. */
export const pageLinks: LinkingOptions<Record<string, PageParams | undefined>> = {
  prefixes: [],
  getPathFromState: (state) => addressOf(state),
  getStateFromPath: (address) => {
    const opened = pageAt(address);
    return { routes: [{ name: "/" }, ...(opened ? [{ ...opened, path: address }] : [])] };
  },
};

function addressOf(state: NavigationState | PartialState<NavigationState>): string {
  const front = state.routes[state.index ?? state.routes.length - 1];
  const route = table.find(([name]) => name === front?.name)?.[1];
  if (!front || !route) return "/";
  const args = (front.params as PageParams | undefined)?.args;
  return writeAddress(route.address, route.toAddress?.(args) ?? args ?? {});
}

function pageAt(address: string): { name: string; params: PageParams } | undefined {
  for (const [name, route] of table) {
    const values = readAddress(route.address, address);
    if (!values || name === "/") continue;
    const args = route.fromAddress ? route.fromAddress(values) : values;
    return args === undefined ? undefined : { name, params: { args } };
  }
  return undefined;
}
