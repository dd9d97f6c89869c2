import type { World } from "./world.ts";

/** Each hour that ends whose time is up: listings, boosts, vacations, blocks. */
export function endWhatIsOver(world: World) {
  const { clock, listings, people } = world;
  const now = clock.now();
  const isOver = (end: Date | undefined) => end !== undefined && end <= now;
  for (const listing of listings.values()) {
    if (listing.status === "published" && isOver(listing.expiresAt)) listing.status = "expired";
    if (isOver(listing.boostedUntil)) listing.boostedUntil = undefined;
  }
  for (const person of people.values()) {
    if (isOver(person.vacationUntil)) person.vacationUntil = undefined;
    if (isOver(person.blockedUntil)) person.blockedUntil = undefined;
  }
  clock.at(clock.in({ hours: 1 }), () => endWhatIsOver(world));
}
