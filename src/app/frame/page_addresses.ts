import type { LinkingOptions, NavigationState, PartialState } from "@react-navigation/native";
import { destinationOf } from "@/app/deep_links/destinations";
import { readAddress, writeAddress } from "@/app/routing/address";
import type { PageParams, StackedPage } from "@/app/routing/app_router";
import type { PageRow } from "@/app/routing/page_row";
import { unnamedPage } from "@/app/routing/unnamed_page";
import { openable, routes } from "./routes";

const table = Object.entries(routes) as [string, PageRow<unknown>][];

/** In the browser every page has its own address; an address opens its page above home. */
export const pageAddresses: LinkingOptions<Record<string, PageParams | undefined>> = {
  prefixes: [],
  getPathFromState: (state) => addressOf(state),
  getStateFromPath: (address) => ({ routes: [{ name: "/" }, ...pageAt(address)] }),
};

/** The page in front as its address opens it, for somebody else, who is done with signing in. */
export function reopened(open: readonly StackedPage[]): PartialState<NavigationState> {
  const pages = open
    .filter(({ params }) => !params?.isForOwner)
    .flatMap((page) => pageAt(addressOf({ routes: [page] })));
  const front = pages.findLast(
    ({ name, params }) => name !== "/login" && openable(name, params.values) === name,
  );
  return { routes: [{ name: "/" }, ...(front ? [front] : [])] };
}

export function addressOf(state: NavigationState | PartialState<NavigationState>): string {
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

function pageAt(address: string): { name: string; params: PageParams }[] {
  for (const [name, row] of table) {
    const values = readAddress(row.address, address);
    if (values) return name === "/" ? [] : [{ name, params: { values } }];
  }
  const destination = destinationOf(new URL(`https://site/${address.replace(/^\/+/, "")}`));
  if (typeof destination !== "object") return [];
  return [{ name: destination.page, params: { values: destination.values } }];
}
