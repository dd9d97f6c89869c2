import { type Arguments, frontRoute, pop, push, replace } from "@/app/routing/app_router";
import type { RouteName } from "@/app/routing/route_arguments";

/** Leaves the menu for another page. Whoever came from that very page gets a fresh one, not a second. */
export function openFromMenu<Name extends RouteName>(name: Name, ...args: Arguments<Name>): void {
  pop();
  if (frontRoute() === name) replace(name, ...args);
  else push(name, ...args);
}
