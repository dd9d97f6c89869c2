import { expect } from "vitest";
import { type BidBody, VideoBody } from "@/core/data/models/message_bodies";
import { MoneyAmount } from "@/core/data/models/money_amount";
import { TransportationRequestForm } from "@/core/data/models/transportation_request";
import type { FavoriteListingUpdate } from "@/core/data/repository/changes";
import { writeTemporaryFile } from "@/platform/files";
import type { Marketplace } from "../test_marketplace";
import type { EndpointTests } from "./endpoint_test";

/** Gives a listing of Nikos for which one can make offers. */
function listingOfNikos({ world }: Marketplace): string {
  const nikos = world.people.withEmail("nikos@zarnel.test");
  const listing = world.listings.which(
    ({ seller, allowsBids }) => seller === nikos && allowsBids,
  )[0];
  return listing?.id ?? "";
}

export const chat: EndpointTests = {
  "what two people say": async ({ repository, marketplace, photo, signIn }) => {
    const favorites: FavoriteListingUpdate[] = [];
    const updates = repository.favoriteListingUpdates.subscribe((update) => favorites.push(update));
    const listingId = listingOfNikos(marketplace);
    const { conversationId: id = "" } = await repository.submitMessage(listingId, "Hello?");
    expect(favorites).toEqual([{ listingId, isFavorite: true }]);
    updates.unsubscribe();

    const first = await repository.getConversationMessages(id);
    expect(first).toMatchObject({ conversationId: id, hasMoreMessages: false });
    await repository.postMessageToConversation(id, "<b>Is it new?</b>");
    await repository.postImageToConversation(id, photo(), "photo.jpg");
    const { maxTimestamp } = first;
    const { messages } = await repository.getConversationMessages(id, { maxTimestamp });
    expect(messages.map(({ type }) => type)).toEqual(["image", "text"]);
    expect(messages[0]?.getBodyImageXL).toMatch(/^http/);
    expect(messages[1]?.getBody).toBe("<b>Is it new?</b>");
    for (let i = 0; i < 20; i++) await repository.postMessageToConversation(id, String(i));
    const { minId, hasMoreMessages } = await repository.getConversationMessages(id);
    expect(hasMoreMessages).toBe(true);
    const older = await repository.getConversationMessages(id, { minId });
    expect(older.messages.map(({ getBody }) => getBody).at(-1)).toBe("Hello?");

    await signIn("nikos@zarnel.test");
    const { conversations } = await repository.getConversations();
    expect(conversations[0]).toMatchObject({ id, isRead: false, escrowAction: "sell" });
    expect(conversations[0]?.lastMessagePreview("en")).toBe("19");
    await repository.getConversationMessages(id);
    expect((await repository.getConversation(id)).isRead).toBe(true);
    await repository.unreadConversation(id);
    expect((await repository.getConversation(id)).isRead).toBe(false);
    await repository.submitConversationReport(id, "Rude");
    expect(marketplace.world.letters[0]?.subject.en).toContain("Rude");
    await repository.leaveConversation(id);
    expect((await repository.getConversations()).conversations[0]?.id).not.toBe(id);

    await signIn("maria@zarnel.test");
    expect((await repository.getConversation(id)).isTerminated).toBe(true);
    await expect(repository.postMessageToConversation(id, "Hello?")).rejects.toThrow();
  },

  "a message in another language": async ({ repository }) => {
    const { conversations } = await repository.getConversations();
    const own = (await repository.getUserRecord()).id;
    const foreign = conversations.find(({ lastMessage }) => lastMessage?.translatable);
    const { id = "", lastMessage } = foreign ?? {};
    expect(lastMessage?.isUser(own)).toBe(false);
    expect(lastMessage?.areTranslationsAvailable).toBe(false);
    const translated = await repository.getMessageTranslation(id, lastMessage?.id ?? "");
    expect(translated.localeRelatedTranslation("en")).toMatch(/[a-z]/);
    expect(translated.areLocaleTranslateAvailable("bg")).toBe(false);
  },

  "a video, once however often it is stored": async ({ repository, marketplace }) => {
    const [id = ""] = marketplace.world.conversations.keys();
    const slot = await repository.createVideoUpload(id);
    await expect(repository.submitVideo(id, slot.videoId)).rejects.toThrow();
    const path = await writeTemporaryFile("video.mp4", new Uint8Array(600_000));
    const progress: number[] = [];
    expect(await repository.uploadVideo(slot, path, (done) => progress.push(done))).toBe(true);
    expect(progress).toEqual([87.38, 100]);
    expect(await repository.pauseVideo()).toBe(true);
    await repository.submitVideo(id, slot.videoId);
    await repository.submitVideo(id, slot.videoId);
    const { messages } = await repository.getConversationMessages(id);
    expect(messages.map(({ type }) => type).slice(0, 2)).toEqual(["video", "text"]);
    const video = messages[0]?.getBody;
    const { thumbnailUrl = "", videoUrl = "" } = video instanceof VideoBody ? video : {};
    for (const url of [thumbnailUrl, videoUrl]) expect((await fetch(url)).status).toBe(200);
  },

  "offers and counter-offers": async ({ repository, marketplace, signIn }) => {
    const itemIds = [listingOfNikos(marketplace)];
    const { initialPrice, priceOptions } = await repository.fetchSuggestedBids(itemIds);
    const [tenPercent] = priceOptions;
    expect(tenPercent?.amount.finalCost).toBe(Math.round(initialPrice.finalCost * 0.9));
    const bid = (euros: number) => repository.submitBid(MoneyAmount.fromEuro(euros), itemIds);
    const { id, itemBundle } = await bid(12.5);
    expect((await repository.getBundleDetails(itemBundle.id)).ads[0]?.id).toBe(itemIds[0]);
    const newest = async () => {
      const { messages } = await repository.getConversationMessages(id);
      return messages[0]?.bidBody as BidBody;
    };
    expect(await newest()).toMatchObject({ amount: "12.5", userCanCancel: true });
    await repository.cancelBid((await newest()).id ?? "");
    await bid(13);

    await signIn("nikos@zarnel.test");
    expect(await newest()).toMatchObject({ status: "pending", userCanRespond: true });
    await repository.counterofferBid((await newest()).id ?? "", MoneyAmount.fromEuro(14));
    await expect(repository.counterofferBid((await newest()).id ?? "")).rejects.toThrow();

    await signIn("maria@zarnel.test");
    await repository.rejectBid((await newest()).id ?? "");
    await bid(14);
    await signIn("nikos@zarnel.test");
    await repository.acceptBid((await newest()).id ?? "");
    const { messages } = await repository.getConversationMessages(id);
    expect(messages.map(({ type }) => type)).toEqual([
      "bid_accepted",
      "bid",
      "bid_rejected",
      "bid_counteroffer",
      "bid",
      "bid_cancelled",
      "bid",
    ]);
  },

  "the transport of bulky items": async ({ repository, marketplace }) => {
    const [id = ""] = marketplace.world.conversations.keys();
    const empty = await repository.createTransportationRequest(id);
    expect(empty.transportationRequest).toBeUndefined();
    const form = new TransportationRequestForm({
      firstName: "Maria",
      lastName: "P.",
      phone: "6912345678",
      length: 120,
      width: 80,
      height: 0,
      pickupPostalCode: "11741",
      deliveryPostalCode: "54622",
      confirmDetails: true,
    });
    const refusal = await repository.storeTransportationRequest(id, form).catch((error) => error);
    expect(Object.keys(refusal.failure.errors)).toEqual(["height"]);
    const higher = form.copyWith({ height: 90 });
    const request = await repository.storeTransportationRequest(id, higher);
    expect(request).toMatchObject({ lastName: "P.", height: 90, email: "maria@zarnel.test" });
    const { transportationRequest } = await repository.createTransportationRequest(id);
    expect(transportationRequest?.equals(request)).toBe(true);
  },
};
