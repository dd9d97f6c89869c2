interface KeyPress {
  key: string;
  target: unknown;
  currentTarget: unknown;
  preventDefault(): void;
}

/**
 * Props that let a key of a browser's keyboard press the focused view, where the browser wouldn't by
 * itself. The phone ignores them.
 */
export function pressedByKey<Event>(key: string, onPress?: (event: Event) => void): object {
  if (!onPress) return {};
  return {
    onKeyDown(event: KeyPress) {
      if (event.key !== key || event.target !== event.currentTarget) return;
      event.preventDefault();
      onPress(event as Event);
    },
  };
}

const steps = new Map([
  ["ArrowDown", 1],
  ["ArrowRight", 1],
  ["ArrowUp", -1],
  ["ArrowLeft", -1],
]);

const choice = "[role=radio]:not([aria-disabled=true])";

/**
 * Props for a group in which the arrow keys lead from one choice to the next. Only a press makes the choice, since
 * a search or another page may follow from it.
 */
export const ledByArrows = {
  onKeyDown(event: KeyPress) {
    const group = event.currentTarget as HTMLElement;
    const choices = [...group.querySelectorAll<HTMLElement>(choice)];
    const index = choices.indexOf(event.target as HTMLElement);
    const step = steps.get(event.key);
    if (step === undefined || index === -1) return;
    event.preventDefault();
    const next = choices.at((index + step) % choices.length);
    if (!next) return;
    next.tabIndex = 0;
    next.focus();
  },
};

/**
 * The Tab key stops once at a group: at what is chosen, or else at the first choice. It leads on from where the arrow
 * keys have come. This is settled as the key goes down, so it holds whatever has been drawn since. What an overlay
 * covers waits as it is, for the focus returns there.
 */
globalThis.document?.addEventListener(
  "keydown",
  ({ key }) => {
    if (key !== "Tab") return;
    for (const group of document.querySelectorAll("[role=radiogroup]:not([inert] *)")) {
      const stop =
        group.querySelector(`${choice}:focus`) ??
        group.querySelector(`${choice}[aria-checked=true]`) ??
        group.querySelector(choice);
      for (const each of group.querySelectorAll<HTMLElement>(choice)) {
        each.tabIndex = each === stop ? 0 : -1;
      }
    }
  },
  { capture: true },
);

/**
 * When "Search" or "Next" is pressed on a phone's keyboard, it is still composing the last word, and React Native's
 * fields leave every key to it meanwhile. Here Enter is sent to them anew. An input method that ends a word by Enter
 * has a key code of its own, and keeps the key.
 */
globalThis.document?.addEventListener(
  "keydown",
  (event) => {
    const { target, isComposing, keyCode } = event;
    if (!isComposing || keyCode !== 13 || !(target instanceof HTMLInputElement)) return;
    event.stopPropagation();
    const again = new KeyboardEvent("keydown", { key: "Enter", bubbles: true, cancelable: true });
    if (!target.dispatchEvent(again)) event.preventDefault();
  },
  { capture: true },
);

/**
 * A tap ends the word that is being composed. Chrome scrolls back to it even when its field had been scrolled away, and
 * the tap meets what lies there. Here the page returns to its place before the tap goes on.
 */
globalThis.document?.addEventListener(
  "mousedown",
  () => {
    const places: [view: Element, top: number][] = [];
    for (let view = document.activeElement; view; view = view.parentElement) {
      places.push([view, view.scrollTop]);
    }
    const putBack = () => {
      for (const [view, top] of places) view.scrollTop = top;
    };
    document.addEventListener("compositionend", putBack, { capture: true });
    setTimeout(() => document.removeEventListener("compositionend", putBack, { capture: true }));
  },
  { capture: true },
);
