import { timeUuid } from "./time_uuid";

export function createUuid(): string {
  return timeUuid(Date.now(), crypto.getRandomValues(new Uint8Array(8)));
}

/** The number is at least 0 and less than the limit. */
export function randomInteger(limit: number): number {
  return Math.floor(Math.random() * limit);
}
