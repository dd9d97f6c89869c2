import { lockAsync, OrientationLock } from "expo-screen-orientation";
import { setStatusBarStyle } from "expo-status-bar";
import { AccessibilityInfo } from "react-native";

export async function lockPortrait(): Promise<void> {
  // Some large screens refuse: they show the app in a frame.
  await lockAsync(OrientationLock.PORTRAIT_UP).catch(() => {});
}

export function setStatusBarIcons(shade: "light" | "dark"): void {
  setStatusBarStyle(shade);
}

let lastTitle = "";

/** A phone shows no titles but those within the pages. Its screen reader is told the one of a page that opens. */
export function setScreenTitle(title: string): void {
  if (title !== "" && title !== lastTitle) AccessibilityInfo.announceForAccessibility(title);
  lastTitle = title;
}

/** The phone finds out for itself. */
export function setScreenLanguage(_language: string): void {}

/** A phone has no wheel, and nothing beside the app. */
export function hearWheelBeside(_columnWidth: number): void {}
