/*
 * Takes price offers from buyers and the replies to them. A request for a new offer passes through
 * wantedBundle, which settles which listings are meant and whether the caller may bid on them, and
 * its amount through centsOfEuros. A request about an existing offer passes through openOffer,
 * which is given the rule for who may act. These helpers throw before an offer is written or
 * concluded, so a refused request leaves the offers in the shared world as they were.
 */
import type { FastifyInstance, FastifyRequest } from "fastify";
import { signedIn } from "../http/caller.ts";
import { found, type WithId } from "../http/input.ts";
import type { Text } from "../http/language.ts";
import { ownConversation } from "../http/own.ts";
import { forbidden, invalid, Refusal } from "../http/refusal.ts";
import { showConversation } from "../views/conversation.ts";
import type { Bundle } from "../world/bundles.ts";
import { addToFavorites, type Listing } from "../world/listings.ts";
import { canAnswer, canCancel, conclude, type Offer, offer } from "../world/offers.ts";

const discounts = [10, 20];

export async function offers(server: FastifyInstance) {
  const { world } = server;

  server.post("/api/bids/create", async (request) => {
    const price = priceOf(wantedBundle(request));
    // The options are rounded to two decimals: 19.99 less 10% is 19.99 * 90 = 1799.1, rounded to
    // 1799, then divided to 17.99.
    return {
      initial_price: price,
      price_options: discounts.map((discount) => ({
        amount: Math.round(price * (100 - discount)) / 100,
        subtitle: `-${discount}%`,
      })),
    };
  });

  server.post("/api/bids", async (request) => {
    const buyer = signedIn(request);
    const bundle = wantedBundle(request);
    // Read before the favorites and the offer are written, so a bad amount leaves neither behind.
    const amount = centsOfEuros(request);
    const conversation = world.conversations.about(bundle, buyer);
    for (const listing of bundle.listings) addToFavorites(buyer, listing);
    offer(world, conversation, buyer, amount);
    return { conversation: showConversation(request, conversation, buyer) };
  });

  // The keys become the last part of the path and the values the status given to conclude; "as
  // const" keeps the values as literal types.
  const answers = { accept: "accepted", reject: "rejected" } as const;
  for (const [answer, status] of Object.entries(answers)) {
    server.post<WithId>(`/api/bids/:id/${answer}`, async (request) => {
      conclude(world, openOffer(request, canAnswer), signedIn(request), status);
      return { success: true };
    });
  }

  server.post<WithId>("/api/bids/:id/cancel", async (request) => {
    conclude(world, openOffer(request, canCancel), signedIn(request), "cancelled");
    return { success: true };
  });

  server.post<WithId>("/api/bids/:id/counteroffer", async (request) => {
    // Whoever may accept or reject may also counter, and the new offer joins the conversation of
    // the old one. This runs before the amount is read, so an offer that is over gives 409 even if
    // the amount is bad too.
    const { conversation } = openOffer(request, canAnswer);
    offer(world, conversation, signedIn(request), centsOfEuros(request));
    return { success: true };
  });
}

const priceOf = ({ listings }: Bundle) =>
  listings.reduce((sum, { price }) => sum + (price.amount ?? 0), 0);

/** The listings that the request names: another person's, and all of one. Several are always open to offers. */
function wantedBundle(request: FastifyRequest): Bundle {
  const buyer = signedIn(request);
  const { item_ids: ids } = request.body as { item_ids?: unknown };
  // Anything but an array counts as no ids, which leaves first undefined and ends in the refusal
  // below.
  const [first, ...others] = (Array.isArray(ids) ? ids : []).map((id) =>
    found(request.server.world.listings, id),
  ) as [Listing?, ...Listing[]];
  const { seller } = first ?? {};
  if (!first || seller === buyer || others.some((each) => each.seller !== seller))
    throw forbidden();
  if (others.length === 0 && !first.allowsBids) throw invalid({ form: hasFixedPrice });
  return request.server.world.bundles.of([first, ...others]);
}

const hasFixedPrice: Text = {
  en: "On its own this item has a fixed price. Add another one of the seller to make an offer.",
  el: "Από μόνο του, αυτό το προϊόν έχει σταθερή τιμή. Προσθέστε άλλο ένα του πωλητή για να κάνετε προσφορά.",
  bg: "Сам по себе си този артикул е с фиксирана цена. Добавете още един на продавача, за да направите оферта.",
};

/** The cents under "amount", where the request has euros. */
function centsOfEuros(request: FastifyRequest): number {
  const { amount } = request.body as { amount?: unknown };
  // Rounding is needed because 19.99 * 100 gives 1998.9999999999998 in floating point; it becomes
  // 1999. Numbers sent as strings are refused.
  if (typeof amount === "number" && amount > 0) return Math.round(amount * 100);
  throw invalid({
    amount: {
      en: "Enter an amount",
      el: "Συμπληρώστε ένα ποσό",
      bg: "Въведете сума",
    },
  });
}

function openOffer(request: FastifyRequest<WithId>, may: typeof canAnswer): Offer {
  const made = found(request.server.world.offers, request.params.id);
  // The result is dropped; the call stands here for its check, ahead of any answer about the
  // offer's state.
  ownConversation(request, made.conversation.id);
  if (may(made, signedIn(request))) return made;
  // A pending offer that fails the test was asked for by the wrong side, hence forbidden. With any
  // other status the offer is already concluded, hence 409.
  if (made.status === "pending") throw forbidden();
  throw new Refusal(409, "offer_is_over", {
    en: "This offer isn't open any more",
    el: "Αυτή η προσφορά δεν ισχύει πλέον",
    bg: "Тази оферта вече не е активна",
  });
}
