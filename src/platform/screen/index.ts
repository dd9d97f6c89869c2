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
