/*
 * Compares the ends of listings and people with the clock, where an end equal to now counts as
 * over. Between calls nothing changes, so isBoosted stays true until this has run.
 */
import type { World } from "./world.ts";

/** Ends listings, boosts, vacations and blocks whose time is up. */
export function endWhatIsOver({ clock, listings, people }: World) {
  const now = clock.now();
  const isOver = (end: Date | undefined) => end !== undefined && end <= now;
  for (const listing of listings.values()) {
    // A paused listing keeps its status.
    if (listing.status === "published" && isOver(listing.expiresAt)) listing.status = "expired";
    if (isOver(listing.boostedUntil)) listing.boostedUntil = undefined;
  }
  for (const person of people.values()) {
    if (isOver(person.vacationUntil)) person.vacationUntil = undefined;
    if (isOver(person.blockedUntil)) person.blockedUntil = undefined;
  }
}
