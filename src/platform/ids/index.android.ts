import { getRandomValues } from "expo-crypto";
import { timeUuid } from "./time_uuid";

export function createUuid(): string {
  return timeUuid(Date.now(), getRandomValues(new Uint8Array(8)));
}

/** From 0 up to, but not including, the limit. */
export function randomInteger(limit: number): number {
  return Math.floor(Math.random() * limit);
}
