type Listener = () => boolean;

const listeners: Listener[] = [];

/**
 * Hears the browser's back button, the latest listener first; one that answers true ends the matter
 * and keeps the page. Returns how to stop.
 */
export function onBackButton(listener: Listener): () => void {
  listeners.unshift(listener);
  return () => {
    listeners.splice(listeners.indexOf(listener), 1);
  };
}

// Some browsers don't tell in advance. There the page changes, as it would without listeners.
globalThis.navigation?.addEventListener("navigate", (event) => {
  const { currentEntry } = globalThis.navigation;
  const isBack =
    event.navigationType === "traverse" &&
    event.userInitiated &&
    event.destination.index < (currentEntry?.index ?? 0);
  if (isBack && listeners.some((listener) => listener()) && event.cancelable)
    event.preventDefault();
});
