import type { FastifyRequest } from "fastify";
import type { Text } from "../http/language.ts";
import type { Bundle } from "../world/bundles.ts";
import { photo } from "./photo.ts";
import { showBaseUser } from "./user.ts";

/** The listings that something is about. */
export function showBundle(request: FastifyRequest, { id, listings, seller }: Bundle) {
  const [first, ...others] = listings;
  const title = first.title.text;
  return {
    id,
    title: others.length ? titleOfSeveral(title, others.length) : title,
    items_count: listings.length,
    image: photo(request, first.photos[0]).m,
    seller: showBaseUser(request, seller),
    featured_item: { id: first.id, url: `${request.base}/l/${first.id}` },
  };
}

function titleOfSeveral(title: string, others: number): Text {
  return {
    en: `${title} and ${others} more`,
    el: `${title} και ${others} ακόμα`,
    bg: `${title} и още ${others}`,
  };
}
