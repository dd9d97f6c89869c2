/*
 * Shows a person at several depths. showBaseUser gives the least, showUser builds on it with what
 * others see, and showUserDetails builds on showUser. showAccount starts from the base again and
 * adds private things such as email, phone and address, which the other views leave out.
 * Followers, conversations and orders are asked of the world at each call, so nothing here has to
 * be kept up to date.
 */
import type { FastifyRequest } from "fastify";
import type { Text } from "../http/language.ts";
import { channelOfPerson } from "../world/channels.ts";
import { isActive } from "../world/orders.ts";
import type { Person } from "../world/people.ts";
import { translationFor } from "../world/writing.ts";
import { showSavedAddress } from "./address.ts";
import { showChannel } from "./channel.ts";

/**
 * The avatar is joined to the base as it is, so a stored path has to begin with a slash like the
 * default one.
 */
export function showBaseUser(request: FastifyRequest, person: Person) {
  return {
    id: person.id,
    name: person.name,
    avatar: request.base + (person.avatar ?? "/images/default_avatar.png"),
  };
}

/** Another person as listings, conversations and orders show him. */
export function showUser(request: FastifyRequest, person: Person) {
  // Blocks and follows are those of the caller, not of the person shown; without a signed-in
  // caller both answers are false.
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

/**
 * The rating is text with one decimal, so 4 becomes "4.0". Without reviews it is "0", whatever
 * rating is stored.
 */
function showReviewsSummary(request: FastifyRequest, person: Person) {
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

/**
 * The bio is given as it was written; its translation is looked up only to tell whether there is
 * one in the reader's language.
 */
export function showUserDetails(request: FastifyRequest, person: Person) {
  return {
    ...showUser(request, person),
    response_rate: person.responseRate,
    avg_response_time: person.responseSeconds,
    followers: showFollowers(request, person),
    bio: person.bio?.text ?? null,
    bio_translatable: Boolean(person.bio && translationFor(request.lang, person.bio)),
    preferred_locale: person.language,
    user_availability: person.blockedUntil
      ? { available: false, unavailable_reason: "temporary_banned" }
      : null,
  };
}

/**
 * Exactly one follower takes the singular; zero falls to the plural, as in "0 followers".
 */
export function showFollowers(request: FastifyRequest, person: Person) {
  const count = request.server.world.people.followersOf(person);
  const label: Text =
    count === 1
      ? { en: "1 follower", el: "1 ακόλουθος", bg: "1 последовател" }
      : { en: `${count} followers`, el: `${count} ακόλουθοι`, bg: `${count} последователи` };
  return { count, count_label: label };
}

/**
 * Without a place this gives an object with a null id, where showUser gives plain null, so the two
 * shapes aren't interchangeable. Of the password it tells only whether one is set.
 */
export function showAccount(request: FastifyRequest, person: Person) {
  return {
    ...showBaseUser(request, person),
    email: person.email ?? null,
    confirmed: person.confirmed,
    has_password: person.password !== undefined,
    place: person.place ? showPlace(person.place) : { id: null },
    postal_code: person.place?.postalCode ?? null,
    phone_number: person.phone ?? null,
    address: showSavedAddress(person.address),
    channel: showChannel(channelOfPerson(person)),
    indicators: showIndicators(request, person),
    features: { escrow_free_transaction: false },
    super_seller: person.superSeller,
    seller: person.isSeller,
    buyer: person.isBuyer,
    vacation_mode: person.vacationUntil ? { expires_at: person.vacationUntil.toISOString() } : null,
    two_factor_auth: { is_setup: person.hasTwoFactor },
    is_good_cause_supporter: person.supportsGoodCause,
    stats: {
      reviews: showReviewsSummary(request, person),
      followee_count: person.follows.size,
      follower_count: request.server.world.people.followersOf(person),
    },
  };
}

/**
 * Sellers are compared as objects, so the person has to be the very one that the listings hold; a
 * copy would have no paused ads.
 */
export function showIndicators(request: FastifyRequest, person: Person) {
  const { world } = request.server;
  const own = world.listings.which(({ seller }) => seller === person);
  return {
    unread_conversations: world.conversations.unreadOf(person),
    paused_ads: own.filter(({ status }) => status === "paused").length,
    active_escrow_orders: world.orders.of(person).filter(isActive).length,
    free_ad_boost_promos: person.freeBoosts ?? 0,
  };
}
