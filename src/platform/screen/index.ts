/** A browser window keeps the shape that its user gives it. */
export async function lockPortrait(): Promise<void> {}

export function setStatusBarIcons(_shade: "light" | "dark"): void {}

/** What the browser calls the page in its tabs and history. Screen readers are told of a page that opens. */
export function setScreenTitle(title: string): void {
  const whole = title === "" ? "Zarnel" : `${title} – Zarnel`;
  if (whole === document.title) return;
  document.title = whole;
  spoken ??= createSpoken();
  spoken.textContent = title || "Zarnel";
}

let spoken: HTMLElement | undefined;

/** Screen readers say what is written here. It is no part of the page, which has the same words to be seen. */
function createSpoken(): HTMLElement {
  const host = document.createElement("div");
  host.style.cssText = "position: absolute; width: 1px; height: 1px; overflow: hidden; opacity: 0";
  const text = document.createElement("div");
  text.ariaLive = "assertive";
  host.attachShadow({ mode: "closed" }).append(text);
  document.body.append(host);
  return text;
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
