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

/** Home is the first page again: Back leaves it, and doesn't lead to what was visited before. */
export async function forgetVisitedPages(): Promise<void> {
  const { navigation, history } = globalThis;
  if (!navigation?.currentEntry) return;
  await returnToPage(navigation.entries().find((entry) => entry.sameDocument));
  history.replaceState({ isDoorstep: true }, "", "/");
  history.pushState(null, "", "/");
}

/** Goes back to the last visit of this address. Whatever was opened since is no longer on the way back. */
export async function returnTo(address: string): Promise<void> {
  const { navigation, location } = globalThis;
  const place = navigation?.currentEntry?.index ?? 0;
  const { href } = new URL(address, location.href);
  const visited = navigation?.entries().slice(0, place + 1) ?? [];
  await returnToPage(visited.findLast(({ url, sameDocument }) => sameDocument && url === href));
}

/** Begins to listen; called once, when the app starts. */
export function hearBackButton(): void {
  stepPageByPage();
  // Some browsers don't tell in advance. There the page changes, as it would without listeners.
  globalThis.navigation?.addEventListener("navigate", onNavigate);
  // Heard before the pages hear it.
  window.addEventListener("popstate", onArrival, { capture: true });
}

/**
 * @react-navigation/native 7.5 closes a page with `history.go`, which also counts what a frame visited, such as
 * a bank's pages, and adds up with a Back that was just stopped. So these steps go by the app's own pages, once
 * the stopped one is over. When it is updated, see whether Back from a bank's page still needs this.
 */
function stepPageByPage(): void {
  const { navigation, history } = window;
  if (!navigation) return;
  const go = history.go.bind(history);
  history.go = (steps = 0) => {
    if (steps === 0) return go();
    void step(() => navigation.entries()[(navigation.currentEntry?.index ?? 0) + steps]);
  };
}

let lastStep = Promise.resolve();
/** Where the app's own step leads, until it is over. Safari calls it one of the person's. */
let ownWay: string | undefined;

/** One step begins where the one before has led: else two that overlap would go too far, even out of the app. */
function step(choose: () => NavigationHistoryEntry | undefined): Promise<void> {
  lastStep = lastStep.then(async () => {
    await new Promise((resolve) => setTimeout(resolve));
    const page = choose();
    if (!page) return;
    ownWay = page.key;
    const { committed, finished } = window.navigation.traverseTo(page.key);
    await Promise.allSettled([committed, finished]);
    ownWay = undefined;
  });
  return lastStep;
}

/** A step back that the pages don't hear of. */
const returnToPage = (page: NavigationHistoryEntry | null | undefined) =>
  step(() => {
    if (!page || page.key === window.navigation.currentEntry?.key) return undefined;
    afterStep = () => {};
    return page;
  });

function onNavigate(event: NavigateEvent): void {
  const { currentEntry } = globalThis.navigation;
  const isBack =
    event.navigationType === "traverse" &&
    event.userInitiated &&
    event.destination.key !== ownWay &&
    event.destination.index < (currentEntry?.index ?? 0);
  if (!isBack || !listeners.ask()) return;
  // A browser lets itself be stopped once after each tap. If it goes all the same, it is sent back.
  if (event.cancelable) event.preventDefault();
  else if (event.destination.sameDocument) afterStep = () => void returnToPage(currentEntry);
}

/** What follows the next step through the history, if that is no affair of the pages. */
let afterStep: (() => void) | undefined;

function onArrival(event: PopStateEvent): void {
  const { isDoorstep, ...state } = event.state ?? {};
  if (!afterStep && !isDoorstep) return;
  event.stopImmediatePropagation();
  const next = afterStep;
  afterStep = undefined;
  if (next) next();
  else {
    // Whoever returns to the site arrives here, and finds what was last seen on the page that is left.
    const { navigation, history } = window;
    const left = navigation.entries()[(navigation.currentEntry?.index ?? 0) + 1];
    history.replaceState(state, "", left?.url);
    history.back();
  }
}
