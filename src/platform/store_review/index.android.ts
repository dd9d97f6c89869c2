import { isAvailableAsync, requestReview as request } from "expo-store-review";
import { Linking } from "react-native";

export async function isReviewAvailable(): Promise<boolean> {
  return isAvailableAsync();
}

/** Asks for a review over the app. Nobody learns whether one was given. */
export async function requestReview(): Promise<void> {
  await request();
}

export async function openStorePage(address: string): Promise<void> {
  await Linking.openURL(address);
}
