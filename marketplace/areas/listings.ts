import type { FastifyInstance, FastifyRequest } from "fastify";
import { fieldsOf, found, type WithId } from "../http/input.ts";
import type { Text } from "../http/language.ts";
import { measure } from "../http/measured.ts";
import { ownListing } from "../http/own.ts";
import { invalid, Refusal, required } from "../http/refusal.ts";
import { showCategory } from "../views/category.ts";
import { showProduct } from "../views/listing.ts";
import { showListing, showPrice } from "../views/listing_card.ts";
import { photo } from "../views/photo.ts";
import { showTranslations } from "../views/translations.ts";
import { showPlace, showUser } from "../views/user.ts";
import { isOver, type Listing } from "../world/listings.ts";

type Listed = FastifyRequest<WithId>;

export async function listings(server: FastifyInstance) {
  server.get<WithId>("/api/items/:id.json", async (request, reply) => {
    const listing = listingOf(request);
    if (isOver(listing) && listing.seller !== request.person) {
      throw new Refusal(404, "not_available", {
        en: "This ad is no longer available",
        el: "Αυτή η αγγελία δεν είναι πλέον διαθέσιμη",
        bg: "Тази обява вече не е активна",
      });
    }
    const value = listing.price.amount ?? 0;
    const item = { item_id: listing.id, item_name: listing.title.text, price: value };
    measure(reply, "view_item", { value, items: [item] });
    return { item: showProduct(request, listing) };
  });

  server.get<WithId>("/api/sold-items/:id.json", async (request) => {
    const listing = listingOf(request);
    if (listing.status !== "sold") {
      throw new Refusal(404, "not_sold", {
        en: "This item hasn't been sold",
        el: "Αυτή η αγγελία δεν έχει πουληθεί",
        bg: "Тази обява не е продадена",
      });
    }
    return {
      item: {
        id: listing.id,
        title: listing.title.text,
        price_details: showPrice(listing),
        images: listing.photos.map((token) => photo(request, token)),
        category: showCategory(listing.category),
        seller: showUser(request, listing.seller),
        place: showPlace(listing.place),
      },
    };
  });

  server.get<WithId>("/api/items/:id/translate", async (request) => {
    const { description, title } = listingOf(request);
    return showTranslations(request, { description, title });
  });

  server.get<WithId>("/api/items/:id/similar", async (request) => {
    const listing = listingOf(request);
    const way = listing.category.lineage;
    const shared = (other: Listing) =>
      other.category.lineage.filter((category) => way.includes(category)).length;
    const similar = request.site
      .published()
      .filter((other) => other !== listing && shared(other) > 0)
      .sort((a, b) => shared(b) - shared(a));
    return showStrip(request, similar);
  });

  server.get<WithId>("/api/items/:id/seller-other", async (request) => {
    const listing = listingOf(request);
    const others = server.world.listings
      .publishedBy(listing.seller)
      .filter((other) => other !== listing);
    return showStrip(request, others);
  });

  server.get<WithId>("/api/items/:id/impressions", async (request) => {
    const { views } = ownListing(request, request.params.id);
    const data = lastWeek(views, server.world.clock.now());
    return { data, total: Object.values(data).reduce((sum, count) => sum + count, 0) };
  });

  server.get("/api/items/:id/report/create", async (request) => {
    listingOf(request as Listed);
    return { reasons: { options: [reasons] } };
  });

  server.post<WithId>("/api/items/:id/report", async (request) => {
    const listing = listingOf(request);
    const { reason = "", message = "" } = fieldsOf(request);
    if (!Object.hasOwn(reasons, reason)) throw invalid({ reason: required });
    const subject = `${listing.id}: ${reason}. ${message}`;
    server.world.mail("moderators@zarnel.test", { en: subject, el: subject, bg: subject });
    return { success: true };
  });

  server.post<WithId>("/api/items/:id/hide", async (request) =>
    move(ownListing(request, request.params.id), "published", "hidden"),
  );

  server.post<WithId>("/api/items/:id/unhide", async (request) =>
    move(ownListing(request, request.params.id), "hidden", "published"),
  );

  server.post<WithId>("/api/items/:id/accept-admin-action", async (request) => {
    const listing = ownListing(request, request.params.id);
    const answer = move(listing, "paused", "published");
    listing.ruling = undefined;
    return answer;
  });
}

const listingOf = (request: Listed) => found(request.server.world.listings, request.params.id);

function move(listing: Listing, from: Listing["status"], to: Listing["status"]) {
  if (listing.status !== from && listing.status !== to) {
    throw new Refusal(422, "wrong_status", {
      en: "This can't be done with the ad right now",
      el: "Αυτό δεν γίνεται τώρα για την αγγελία",
      bg: "Това сега не е възможно за обявата",
    });
  }
  listing.status = to;
  return { success: true };
}

function showStrip(request: FastifyRequest, listings: Listing[]) {
  const items = listings.slice(0, 12).map((listing) => showListing(request, listing));
  return { doc_count: listings.length, items };
}

const shares = [0.1, 0.14, 0.18, 0.12, 0.16, 0.2, 0.1];

/** Spreads all views over the last seven days. */
function lastWeek(views: number, now: Date): Record<string, number> {
  const day = new Date(now);
  day.setDate(day.getDate() - shares.length);
  return Object.fromEntries(
    shares.map((share) => {
      day.setDate(day.getDate() + 1);
      const date = [day.getFullYear(), day.getMonth() + 1, day.getDate()];
      const name = date.map((part) => String(part).padStart(2, "0")).join("-");
      return [name, Math.round(views * share)];
    }),
  );
}

const reasons: Record<string, Text> = {
  fraud: { en: "It looks like fraud", el: "Μοιάζει με απάτη", bg: "Прилича на измама" },
  prohibited: {
    en: "It mustn't be sold",
    el: "Απαγορεύεται η πώλησή του",
    bg: "Продажбата е забранена",
  },
  wrong_category: { en: "Wrong category", el: "Λάθος κατηγορία", bg: "Грешна категория" },
  sold: { en: "It has been sold already", el: "Έχει ήδη πουληθεί", bg: "Вече е продадено" },
  offensive: {
    en: "The text or the photos are offensive",
    el: "Προσβλητικό κείμενο ή φωτογραφίες",
    bg: "Обиден текст или снимки",
  },
  other: { en: "Something else", el: "Κάτι άλλο", bg: "Друго" },
};
