import { LatestFirst } from "../latest_first";

const listeners = new LatestFirst();

/** Hears the escape key, the latest listener first; one that answers true ends the matter. Returns how to stop. */
export const onEscapeKey = listeners.add;

// A text field keeps its keys to itself on their way back up, so they are heard on their way down.
globalThis.document?.addEventListener(
  "keydown",
  (event) => {
    const { key, isComposing, keyCode } = event;
    // Safari ends the letter that was being composed before it tells of the key, which only this code marks.
    if (key !== "Escape" || isComposing || keyCode === 229) return;
    if (listeners.ask()) event.stopPropagation();
  },
  { capture: true },
);
