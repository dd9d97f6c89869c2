import { developerChoices } from "../developer_choices";
import type { PermissionAnswer } from "../permissions";
import { type Position, PositionException } from "./position";

export { type Position, PositionException } from "./position";

export async function isLocationServiceOn(): Promise<boolean> {
  return developerChoices().position !== "off";
}

/** Lets the user switch the service on. The answer is not told. */
export async function askForLocationService(): Promise<void> {}

export async function requestLocationPermission(): Promise<PermissionAnswer> {
  const { position } = developerChoices();
  if (position !== "real") return position === "denied" ? "denied" : "granted";
  const { state } = await navigator.permissions.query({ name: "geolocation" });
  return state === "denied" ? "blocked" : "granted";
}

/** Gives the best position that can be had within so many milliseconds. */
export function currentPosition(timeLimit: number): Promise<Position> {
  return locate({ enableHighAccuracy: true, timeout: timeLimit });
}

/** Gives a rough position, which comes sooner. */
export function roughPosition(timeLimit: number): Promise<Position> {
  return locate({ enableHighAccuracy: false, timeout: timeLimit, maximumAge: 60_000 });
}

function locate(options: PositionOptions): Promise<Position> {
  const { position } = developerChoices();
  if (typeof position === "object") return Promise.resolve(position);
  if (position === "denied") return Promise.reject(new PositionException("denied"));
  if (position === "off") return Promise.reject(new PositionException("service_off"));
  if (position === "not_found") return Promise.reject(new PositionException("timeout"));

  return new Promise((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }),
      ({ code }) => reject(new PositionException(reasons[code] ?? "timeout")),
      options,
    ),
  );
}

/** The browser's codes mean refused, unavailable and too late. */
const reasons: Record<number, PositionException["reason"]> = {
  1: "denied",
  2: "service_off",
  3: "timeout",
};
