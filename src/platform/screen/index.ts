/** A browser window keeps the shape that its user gives it. */
export async function lockPortrait(): Promise<void> {}

/** Whether the icons of the status bar are light or dark. */
export function setStatusBarIcons(_shade: "light" | "dark"): void {}

/** Tells screen readers and translators what language the screen is in. */
export function setScreenLanguage(language: string): void {
  document.documentElement.lang = language;
}
