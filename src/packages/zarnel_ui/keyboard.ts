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

interface Choice {
  focus(): void;
}

interface Choices {
  querySelectorAll(selector: string): Iterable<Choice>;
}

/**
 * Props for a group in which the arrow keys lead from one choice to the next. Only a press makes the choice, since
 * a search or another page may follow from it.
 */
export const ledByArrows = {
  onKeyDown(event: KeyPress) {
    const group = event.currentTarget as Choices;
    const choices = [...group.querySelectorAll("[role=radio]:not([aria-disabled=true])")];
    const index = choices.indexOf(event.target as Choice);
    const step = steps.get(event.key);
    if (step === undefined || index === -1) return;
    event.preventDefault();
    choices.at((index + step) % choices.length)?.focus();
  },
};
