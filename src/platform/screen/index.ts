/** A browser window keeps the shape that its user gives it. */
export async function lockPortrait(): Promise<void> {}

export function setStatusBarIcons(_shade: "light" | "dark"): void {}

/** What the browser calls the page in its tabs and history. */
export function setScreenTitle(title: string): void {
  document.title = title === "" ? "Zarnel" : `${title} – Zarnel`;
}

/** Tells screen readers and translators what language the screen is in. */
export function setScreenLanguage(language: string): void {
  document.documentElement.lang = language;
}

/** On a wide window the app is a column in the middle. The wheel beside it scrolls what lies there at the same height. */
export function hearWheelBeside(columnWidth: number): void {
  window.addEventListener(
    "wheel",
    ({ clientX, clientY, deltaY, ctrlKey }) => {
      const middle = window.innerWidth / 2;
      const isBeside = Math.abs(clientX - middle) > columnWidth / 2;
      if (!isBeside || ctrlKey) return; // With this key it zooms.
      const list = document.elementsFromPoint(middle, clientY).find(canScroll);
      list?.scrollBy({ top: deltaY });
    },
    { passive: true },
  );
}

const canScroll = (element: Element) =>
  element.scrollHeight > element.clientHeight &&
  /auto|scroll/.test(getComputedStyle(element).overflowY);
