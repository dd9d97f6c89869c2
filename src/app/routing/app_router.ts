import { createNavigationContainerRef, StackActions } from "@react-navigation/native";
import type { ReactNode } from "react";
import { Subject } from "rxjs";
import type { Category } from "@/core/data/models/category";
import type { RequestParams } from "@/core/data/models/request_params";
import type { User } from "@/core/data/models/user";
import { openMailProgram, openOutside, openPhoneDialler, openWebPage } from "@/platform/other_apps";
import type { AddressValues } from "./address";
import type { RouteArguments, RouteName } from "./route_arguments";
import { type UnnamedPage, unnamedPage } from "./unnamed_page";

export interface PageParams {
  /** The arguments, when the page was opened from within the app. */
  args?: unknown;
  /** What the address said, when the page was opened by that. */
  values?: AddressValues;
  /** The arguments that would open the page as it is now, where it has moved on since. */
  now?: object;
  /** Nobody has asked for the page: the app leads its present user back there, and nobody who signs in instead. */
  isForOwner?: true;
}

export const navigation = createNavigationContainerRef<Record<string, PageParams | undefined>>();

/** It closes by identity: only this page, only while it is open. */
export interface OpenedPage<Result = unknown> {
  /** What the page was closed with; undefined when it was left without a result. */
  readonly result: Promise<Result | undefined>;
  close(result?: Result): void;
}

export type Arguments<Name extends RouteName> = undefined extends RouteArguments[Name]
  ? [args?: RouteArguments[Name]]
  : [args: RouteArguments[Name]];

interface Awaited {
  settle(result: unknown): void;
  result?: unknown;
}

/** The open pages that somebody waits for. */
const awaited = new Map<string, Awaited>();

const openKeys = () => navigation.getRootState()?.routes.map((route) => route.key) ?? [];

export function push<Name extends RouteName>(name: Name, ...[args]: Arguments<Name>): OpenedPage {
  return open(() => pushOrUncover(name, { args }));
}

/** Leads people back to where they were. Whoever signs in there as somebody else doesn't get the page. */
export function pushForOwner<Name extends RouteName>(name: Name, args: RouteArguments[Name]): void {
  open(() => pushOrUncover(name, { args, isForOwner: true }));
}

/** Opens a page as its address would, which loads what the address only names. */
export function pushAddress(name: RouteName, values: AddressValues): OpenedPage {
  return open(() => pushOrUncover(name, { values }));
}

/** What is being written has one form: opening it again closes the pages above it. */
function pushOrUncover(name: RouteName, params: PageParams): void {
  const routes = navigation.getRootState()?.routes ?? [];
  const listingOf = ({ args, values }: PageParams = {}) =>
    ((args ?? values) as RouteArguments["/sell"])?.editableAdId;
  const form = routes.findLastIndex(
    (route) =>
      name === "/sell" && route.name === name && listingOf(route.params) === listingOf(params),
  );
  const above = routes.length - 1 - form;
  if (form < 0) navigation.dispatch(StackActions.push(known(name), params));
  else if (above > 0) navigation.dispatch(StackActions.pop(above));
}

export function replace<Name extends RouteName>(
  name: Name,
  ...[args]: Arguments<Name>
): OpenedPage {
  return open(() => navigation.dispatch(StackActions.replace(known(name), { args })));
}

/** Replaces a page again that was replaced below others: the browser's history still has it. */
const replacedBelow = new Map<string, () => void>();

/** Such a page comes back for a moment only, and must not begin anew. */
export const isReplaced = (key: string): boolean => replacedBelow.has(key);

/** The new page takes the place of the one with this key, also below others. */
export function replacePage<Name extends RouteName>(
  key: string,
  name: Name,
  ...[args]: Arguments<Name>
): void {
  const target = navigation.getRootState()?.key;
  const action = { ...StackActions.replace(known(name), { args }), source: key, target };
  const replaceIt = () => navigation.dispatch(action);
  if (openKeys().at(-1) !== key) replacedBelow.set(key, replaceIt);
  replaceIt();
}

/** Closes every page above home, then opens this one. */
export function pushAboveHome<Name extends RouteName>(
  name: Name,
  ...[args]: Arguments<Name>
): OpenedPage {
  return openAboveHome(known(name), { args });
}

/** Opens a page that has no name: `pushPage(() => <GMaps … />)`. Its address is that of the page below. */
export function pushPage<Result = unknown>(
  build: () => ReactNode,
  options: Omit<UnnamedPage, "build"> = {},
): OpenedPage<Result> {
  const args: UnnamedPage = { build, ...options };
  return open(() => navigation.dispatch(StackActions.push(unnamedPage, { args })));
}

export function openAboveHome(name: string, params: PageParams): OpenedPage {
  return open(() => {
    const state = navigation.getRootState();
    if (!state) return;
    const home = state.routes.slice(0, 1);
    const above = name === "/" ? [] : [{ name, params, key: `${name}-${++keysGiven}` }];
    const routes = [...home, ...above];
    navigation.reset({ ...state, routes, index: routes.length - 1 });
  });
}

let keysGiven = 0;

/** Closes pages until one of this name is in front, or home. */
export function popUntil(name: RouteName): void {
  const routes = navigation.getRootState()?.routes ?? [];
  const index = routes.findLastIndex((route) => route.name === name);
  const above = routes.length - 1 - Math.max(index, 0);
  if (above > 0) navigation.dispatch(StackActions.pop(above));
}

/** Closes the page in front, unless it is home. A view closes its own page with `useClosePage`. */
export function pop(result?: unknown): void {
  const key = openKeys().at(-1);
  if (key) closePage(key, result);
}

export function closePage(key: string, result?: unknown): void {
  closePages((open) => open.filter((page) => page.key === key), result);
}

export interface StackedPage {
  readonly key: string;
  readonly name: string;
  readonly params?: PageParams;
}

/** Closes at once what `choose` picks of the open pages, given the lowest first. Each gets the result. */
export function closePages(
  choose: (open: readonly StackedPage[]) => readonly StackedPage[],
  result?: unknown,
): void {
  const state = navigation.getRootState();
  const closed = new Set(choose(state?.routes ?? []).map(({ key }) => key));
  const routes = state?.routes.filter(({ key }) => !closed.has(key)) ?? [];
  if (!state || closed.size === 0 || routes.length === 0) return;
  for (const key of closed) Object.assign(awaited.get(key) ?? {}, { result });
  const areInFront = routes.at(-1) === state.routes[routes.length - 1];
  if (areInFront) navigation.dispatch(StackActions.pop(closed.size));
  else navigation.reset({ ...state, routes, index: routes.length - 1 });
}

export function frontRoute(): string | undefined {
  return navigation.getCurrentRoute()?.name;
}

/** A page that comes to the front, by its name alone: arguments may hold secrets. */
interface PageInFront {
  readonly name: string;
  /** It was opened just now, not uncovered. */
  readonly isNew: boolean;
}

export const pagesInFront = new Subject<PageInFront>();

/** Tells of a page before it is drawn. */
export const pageOpened = new Subject<void>();

let lastOpenKeys: readonly string[] = [];

/**
 * A page answers once it is gone, also when it was left by the back button: the browser's history loses
 * count when whoever waits closes another page at the same moment.
 */
export function onPagesChanged(): void {
  for (const key of openKeys()) replacedBelow.get(key)?.();
  const open = openKeys();
  for (const [key, { settle, result }] of awaited) {
    if (open.includes(key)) continue;
    awaited.delete(key);
    settle(result);
  }
  const front = open.at(-1);
  const name = frontRoute();
  if (front && name && front !== lastOpenKeys.at(-1)) {
    pagesInFront.next({ name, isNew: !lastOpenKeys.includes(front) });
  }
  lastOpenKeys = open;
}

function open<Result>(navigate: () => void): OpenedPage<Result> {
  if (!navigation.isReady()) return { result: Promise.resolve(undefined), close: () => {} };
  navigate();
  pageOpened.next();
  const key = openKeys().at(-1) as string;
  return {
    result: new Promise((settle) => {
      // A page that was open already may be awaited by two.
      const earlier = awaited.get(key);
      awaited.set(key, {
        settle: (result) => {
          earlier?.settle(result);
          settle(result as Result);
        },
      });
    }),
    close: (result) => closePage(key, result),
  };
}

/** A name from outside, such as a stored one, may be unknown: that opens home. */
const known = (name: string) =>
  navigation.getRootState()?.routeNames.includes(name) === false ? "/" : name;

export const AppRouter = {
  goToSearchPage: () => push("/search"),

  goToSearchPageWithCategory: (category?: Category) => push("/search", { category }),

  goToSearchPageWithSavedSearchId: (savedSearchId?: string) => push("/search", { savedSearchId }),

  /** Takes the place of the page where the term was typed. */
  goToSearchPageWithSearchTerm: (query: string) => replace("/search", { query }),

  goToSearchPageWithSearchTermAndParams: (query: string, params: RequestParams) =>
    push("/search", { query, params }),

  goToSearchPageWithSeller: (seller: User, { params }: { params?: RequestParams } = {}) =>
    push("/search", { seller, params }),

  goToUserPageWithCategory: (category: Category, seller: User) =>
    push("/search", { seller, category }),

  goToConversation: (conversation: RouteArguments["/conversation"]["conversation"]) =>
    push("/conversation", { conversation }).result,

  openInPdfView: (url: string) => push("/pdfview_page", { url }),

  openInExternalWebView: openWebPage,
  openInExternalApplication: openOutside,
  openInEmailClient: openMailProgram,
  openInContactDetails: openPhoneDialler,
};
