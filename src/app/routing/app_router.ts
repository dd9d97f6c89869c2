import { createNavigationContainerRef, StackActions } from "@react-navigation/native";
import type { RouteArguments, RouteName } from "./route_arguments";

/** Every page is pushed with one parameter: its arguments as they are. */
export interface PageParams {
  args?: unknown;
}

export const navigation = createNavigationContainerRef<Record<string, PageParams | undefined>>();

/** A page that was opened. It closes by identity: only this page, only while it is open. */
export interface OpenedPage {
  /** What the page was closed with; undefined when it was left without a result. */
  readonly result: Promise<unknown>;
  close(result?: unknown): void;
}

type Arguments<Name extends RouteName> = undefined extends RouteArguments[Name]
  ? [args?: RouteArguments[Name]]
  : [args: RouteArguments[Name]];

const results = new Map<string, (result: unknown) => void>();

const openKeys = () => navigation.getRootState()?.routes.map((route) => route.key) ?? [];

export function push<Name extends RouteName>(name: Name, ...[args]: Arguments<Name>): OpenedPage {
  return open(() => navigation.dispatch(StackActions.push(name, { args })));
}

/** The new page takes the place of the current one. */
export function replace<Name extends RouteName>(
  name: Name,
  ...[args]: Arguments<Name>
): OpenedPage {
  return open(() => navigation.dispatch(StackActions.replace(name, { args })));
}

/** Closes every page above home, then opens this one. */
export function pushAboveHome<Name extends RouteName>(
  name: Name,
  ...[args]: Arguments<Name>
): OpenedPage {
  return open(() => {
    const home = navigation.getRootState()?.routes[0];
    const routes = [home ?? { name: "/" }, ...(name === "/" ? [] : [{ name, params: { args } }])];
    navigation.reset({ index: routes.length - 1, routes } as never);
  });
}

/** Closes pages until one of this name is in front, or home. */
export function popUntil(name: RouteName): void {
  const routes = navigation.getRootState()?.routes ?? [];
  const index = routes.findLastIndex((route) => route.name === name);
  const above = routes.length - 1 - Math.max(index, 0);
  if (above > 0) navigation.dispatch(StackActions.pop(above));
}

/** Closes the page in front, unless it is home. */
export function pop(result?: unknown): void {
  const key = openKeys().at(-1);
  if (key) closePage(key, result);
}

export function closePage(key: string, result?: unknown): void {
  const state = navigation.getRootState();
  const routes = state?.routes.filter((route) => route.key !== key) ?? [];
  if (!state || routes.length === state.routes.length || routes.length === 0) return;
  results.get(key)?.(result);
  results.delete(key);
  if (state.routes.at(-1)?.key === key) navigation.dispatch(StackActions.pop());
  else navigation.reset({ ...state, routes, index: routes.length - 1 });
}

export function frontRoute(): string | undefined {
  return navigation.getCurrentRoute()?.name;
}

/** Pages that were left by the back button answer too. */
export function settleLeftPages(): void {
  const open = openKeys();
  for (const [key, settle] of results) {
    if (open.includes(key)) continue;
    settle(undefined);
    results.delete(key);
  }
}

function open(navigate: () => void): OpenedPage {
  if (!navigation.isReady()) return { result: Promise.resolve(undefined), close: () => {} };
  navigate();
  const key = openKeys().at(-1) as string;
  return {
    result: new Promise((settle) => results.set(key, settle)),
    close: (result) => closePage(key, result),
  };
}
