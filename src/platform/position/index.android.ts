import {
  Accuracy,
  enableNetworkProviderAsync,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  hasServicesEnabledAsync,
  requestForegroundPermissionsAsync,
} from "expo-location";
import type { PermissionAnswer } from "../permissions";
import { type Position, PositionException } from "./position";

export { type Position, PositionException } from "./position";

export function isLocationServiceOn(): Promise<boolean> {
  return hasServicesEnabledAsync();
}

/** Lets the user switch the service on. The answer is not told. */
export async function askForLocationService(): Promise<void> {
  await enableNetworkProviderAsync().catch(() => {});
}

export async function requestLocationPermission(): Promise<PermissionAnswer> {
  const { granted, canAskAgain } = await requestForegroundPermissionsAsync();
  if (granted) return "granted";
  return canAskAgain ? "denied" : "blocked";
}

/** Gives the best position that can be had within so many milliseconds. */
export function currentPosition(timeLimit: number): Promise<Position> {
  return locate(Accuracy.Highest, timeLimit);
}

/** Gives a rough position, which comes sooner. */
export function roughPosition(timeLimit: number): Promise<Position> {
  return locate(Accuracy.Low, timeLimit);
}

async function locate(accuracy: Accuracy, timeLimit: number): Promise<Position> {
  if (!(await hasServicesEnabledAsync())) throw new PositionException("service_off");
  if (!(await getForegroundPermissionsAsync()).granted) throw new PositionException("denied");

  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new PositionException("timeout")), timeLimit);
  });
  // Satellites do for whoever keeps the search by networks off. With the dialog of expo-location 57, a refusal
  // to switch that on would end this search, too.
  const options = { accuracy, mayShowUserSettingsDialog: false };
  // The phone also refuses when it has no position at the moment.
  const found = getCurrentPositionAsync(options).catch(() => {
    throw new PositionException("timeout");
  });
  try {
    const { coords } = await Promise.race([found, tooLate]);
    return { latitude: coords.latitude, longitude: coords.longitude };
  } finally {
    clearTimeout(timer);
  }
}
