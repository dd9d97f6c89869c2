import { ImpactFeedbackStyle, impactAsync } from "expo-haptics";

/** A slight knock, as a key gives. */
export function lightImpact(): void {
  impactAsync(ImpactFeedbackStyle.Light).catch(() => {});
}
