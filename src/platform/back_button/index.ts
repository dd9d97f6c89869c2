import { LatestFirst } from "../latest_first";

const listeners = new LatestFirst();

/**
 * Hears the browser's back button, the latest listener first; one that answers true ends the matter
 * and keeps the page. Returns how to stop.
 */
export const onBackButton = listeners.add;

/**
 * Going back from the first page of a visit leaves the site, and nothing is asked before. So what the
 * button shall close there needs an entry of its own in the browser's history, above a doorstep that
 * nobody stays on.
 */
export function holdFirstPage(): void {
  const { navigation, history } = globalThis;
  const place = navigation?.currentEntry?.index;
  if (place === undefined || navigation.entries()[place - 1]?.sameDocument) return;
  const { state } = history;
  history.replaceState({ ...state, isDoorstep: true }, "");
  history.pushState(state, "");
}

// Some browsers don't tell in advance. There the page changes, as it would without listeners.
globalThis.navigation?.addEventListener("navigate", (event) => {
  const { currentEntry } = globalThis.navigation;
  const isBack =
    event.navigationType === "traverse" &&
    event.userInitiated &&
    event.destination.index < (currentEntry?.index ?? 0);
  if (!isBack || !listeners.ask()) return;
  // A browser lets itself be stopped once after each tap.
  if (event.cancelable) event.preventDefault();
  else comeBack();
});

let wayBack: "leaving" | "returning" | undefined;

function comeBack(): void {
  wayBack = "leaving";
}

// Heard before the pages hear it.
globalThis.addEventListener?.(
  "popstate",
  (event) => {
    const { isDoorstep, ...state } = event.state ?? {};
    if (wayBack === "leaving") {
      wayBack = "returning";
      globalThis.history.forward();
    } else if (wayBack === "returning") {
      wayBack = undefined;
    } else if (isDoorstep) {
      globalThis.history.replaceState(state, "");
      globalThis.history.back();
    } else {
      return;
    }
    event.stopImmediatePropagation();
  },
  { capture: true },
);
