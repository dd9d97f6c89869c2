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
