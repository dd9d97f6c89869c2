/*
 * Checks that questions and offers survive lost answers without being made twice, by running the
 * real bloc and cubit against a test marketplace. Faults are set for one path and method before
 * the request that should meet them. In these tests "half" means that the marketplace did the work
 * but its answer got lost, and "drop" that the request did nothing.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { eventually } from "@/core/testing/eventually";
import { signInAs, startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";
import { say } from "../../../../marketplace/world/conversations";
import type { Listing } from "../../../../marketplace/world/listings";
import { typed } from "../../../../marketplace/world/writing";
import { BidsCubit } from "./bids_cubit";
import {
  ContactPageBloc,
  MessageSubmissionFailure,
  MessageSubmitted,
  SubmitMessage,
} from "./contact_page_bloc";

/**
 * Started once and shared by the tests, which is why the world is reset before each of them.
 */
const marketplace = await startTestMarketplace();
const { repository } = startTestServices();
/** Somebody else's listing, about which Maria has said nothing yet. */
let listing: Listing;

beforeEach(async () => {
  const { world } = marketplace;
  world.reset();
  await signInAs("maria");
  const maria = world.people.withEmail("maria@zarnel.test");
  // Takes in the listings of every conversation, whoever is in it, so the listing picked has no
  // conversation at all and the message counts below start from zero.
  const known = [...world.conversations.values()].flatMap(({ bundle }) => bundle.listings);
  const isNew = (each: Listing) =>
    each.seller !== maria && each.allowsBids && !known.includes(each);
  listing = [...world.listings.values()].find(isNew) ?? expect.fail();
});

/** What the two have said about the listing. */
const said = () =>
  [...marketplace.world.conversations.values()].find(({ bundle }) =>
    bundle.listings.includes(listing),
  );

/**
 * Gives the conversation's id, undefined if the message was sent but no conversation is known, or
 * "failed".
 */
async function ask(bloc: ContactPageBloc, text: string) {
  const before = bloc.state;
  bloc.add(new SubmitMessage(listing.id, text));
  await eventually(() => {
    // A bloc used twice still holds the result of the previous question; without this check that
    // would pass as the new result.
    expect(bloc.state).not.toBe(before);
    expect([MessageSubmitted, MessageSubmissionFailure]).toContain(bloc.state.constructor);
  });
  return bloc.state instanceof MessageSubmitted ? bloc.state.conversation?.id : "failed";
}

it("a question whose answer is lost stands there once, and its conversation opens", async () => {
  const path = `/items/${listing.id}/messages`;
  const bloc = new ContactPageBloc();
  marketplace.world.fail({ path, method: "POST", answer: "half" });
  const id = await ask(bloc, " Is it new? ");
  expect(id).toBe(said()?.id);
  expect(said()?.messages).toHaveLength(1);

  marketplace.world.fail({ path, method: "POST", answer: "drop" });
  expect(await ask(bloc, "How heavy is it?")).toBe("failed");
  // Stands in for the failed request reaching the marketplace late, after the phone had given up
  // on it.
  await repository.submitMessage(listing.id, "How heavy is it?");
  const conversation = said() ?? expect.fail();
  // The seller's reply is now the newest message, so finding the question means skipping what
  // others have said.
  say(marketplace.world, conversation, listing.seller, { kind: "text", text: typed("12 kg") });
  expect(await ask(bloc, "How heavy is it?")).toBe(id);
  // One for the first question, one for the second and one for the reply; a fourth would mean that
  // the retry had sent the question again.
  expect(conversation.messages).toHaveLength(3);
});

it("a question is asked once more as often as somebody wants, whatever the phone's clock says", async () => {
  const path = `/items/${listing.id}/messages`;
  const hour = 60 * 60 * 1000;
  await ask(new ContactPageBloc(), "Is it new?");
  // The same words already stand in the conversation from before each new bloc, so text alone
  // can't show whether the latest attempt arrived.
  for (const wrong of [2 * hour, -2 * hour]) {
    const bloc = new ContactPageBloc();
    marketplace.world.fail({ path, method: "POST", answer: "drop" });
    expect(await ask(bloc, "Is it new?")).toBe("failed");
    await repository.submitMessage(listing.id, "Is it new?");
    // The clock is shifted only for the retry, two hours ahead and then two hours back. The spy
    // still passes through to the real time while the argument is worked out.
    const now = vi.spyOn(Date, "now").mockReturnValue(Date.now() + wrong);
    expect(await ask(bloc, "Is it new?")).toBe(said()?.id);
    now.mockRestore();
  }
  // The first question plus one for each of the two rounds.
  expect(said()?.messages).toHaveLength(3);
});

it("an offer whose answer is lost is made once, and another one replaces it", async () => {
  const cubit = new BidsCubit([listing.id]);
  // Goes the way of the sheet: choose custom, type, submit. Gives the error left in the state.
  const offer = async (amount: string) => {
    cubit.updateSuggestedBidOption("custom");
    cubit.updateCustomBidAmount(amount);
    await cubit.submitBid();
    return cubit.state.error;
  };
  const offers = () =>
    [...marketplace.world.offers.values()]
      .filter(({ conversation }) => conversation === said())
      .map(({ amount, status }) => `${amount} ${status}`);

  marketplace.world.fail({ path: "/bids", method: "POST", answer: "half" });
  expect(await offer("20")).toBeUndefined();
  expect(cubit.state.conversation?.id).toBe(said()?.id);
  expect(offers()).toEqual(["2000 pending"]);

  marketplace.world.fail({ path: "/bids", method: "POST", answer: "drop" });
  expect(await offer("25")).toBe("no_network_error");
  // The same amount on the same cubit goes through now, and the earlier error is no longer in the
  // state.
  expect(await offer("25")).toBeUndefined();
  // Typed euros are held as cents here, so "20" shows as 2000. The new offer cancels the old one,
  // and 25 stands there once despite two attempts.
  expect(offers()).toEqual(["2000 cancelled", "2500 pending"]);
});

it.each([
  ["works", true, {}],
  ["works, though its answer is lost,", true, { answer: "half" as const }],
  ["is refused", false, { status: 422, message: "No" }],
])("a question that %s fills the heart: %s", async (_, isFavorite, fault) => {
  // Collects the listing ids announced as favourites. The subscription starts before the question
  // so that no update is missed, and ends with the test because the repository is shared.
  const hearts: string[] = [];
  const listening = repository.favoriteListingUpdates.subscribe(({ listingId }) =>
    hearts.push(listingId),
  );
  marketplace.world.fail({ path: `/items/${listing.id}/messages`, method: "POST", ...fault });
  await ask(new ContactPageBloc(), "Is it new?");
  await eventually(() => expect(hearts).toEqual(isFavorite ? [listing.id] : []));
  listening.unsubscribe();
});
