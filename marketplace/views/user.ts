import type { FastifyRequest } from "fastify";
import type { Person } from "../world/people.ts";

/** The least that listings, bundles and the like say about a person. */
export function showBaseUser(request: FastifyRequest, person: Person) {
  return {
    id: person.id,
    name: person.name,
    avatar: request.base + (person.avatar ?? "/images/default_avatar.png"),
  };
}

/** Another person as listings, conversations and orders show him. */
export function showUser(request: FastifyRequest, person: Person) {
  const caller = request.person;
  return {
    ...showBaseUser(request, person),
    created_at: person.createdAt.toISOString(),
    last_seen_at: person.lastSeenAt.toISOString(),
    items_url: `${request.base}/api/users/${person.id}/items`,
    super_seller: person.superSeller,
    is_blocked: caller?.blocks.has(person.id) ?? false,
    is_followed: caller?.follows.has(person.id) ?? false,
    place: person.place ? showPlace(person.place) : null,
    vacation_mode: person.vacationUntil ? { expires_at: person.vacationUntil.toISOString() } : null,
    is_good_cause_supporter: person.supportsGoodCause,
    reviews: showReviewsSummary(request, person),
  };
}

export function showReviewsSummary(request: FastifyRequest, person: Person) {
  return {
    rating: person.reviewCount ? person.rating.toFixed(1) : "0",
    count: person.reviewCount,
    url: `${request.base}/users/${person.id}/reviews`,
  };
}

export function showPlace(place: NonNullable<Person["place"]>) {
  return {
    id: place.id,
    label: place.label,
    region_address: place.label,
    coords: { lat: place.lat, lng: place.lng },
  };
}
