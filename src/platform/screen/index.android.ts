import { lockAsync, OrientationLock } from "expo-screen-orientation";
import { setStatusBarStyle } from "expo-status-bar";

export async function lockPortrait(): Promise<void> {
  // Some large screens refuse: they show the app in a frame.
  await lockAsync(OrientationLock.PORTRAIT_UP).catch(() => {});
}

/** Whether the icons of the status bar are light or dark. */
export function setStatusBarIcons(shade: "light" | "dark"): void {
  setStatusBarStyle(shade);
}

/** A phone shows no titles but those within the pages. */
export function setScreenTitle(_title: string): void {}

/** The phone finds out for itself. */
export function setScreenLanguage(_language: string): void {}
