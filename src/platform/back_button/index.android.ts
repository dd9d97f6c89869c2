import { BackHandler } from "react-native";

/**
 * Hears the phone's back button, the latest listener first; one that answers true ends the matter.
 * Returns how to stop.
 */
export function onBackButton(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener("hardwareBackPress", listener);
  return () => subscription.remove();
}

/** The phone asks before it leaves the first page, too. */
export function holdFirstPage(): void {}

/** Nothing is left to go back to once the pages are built anew. */
export async function forgetVisitedPages(): Promise<void> {}
export async function returnTo(_address: string): Promise<void> {}

/** The phone tells by itself. */
export function hearBackButton(): void {}
