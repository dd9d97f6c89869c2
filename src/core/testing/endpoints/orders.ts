import { expect } from "vitest";
import { BrowserConfig } from "@/core/data/models/browser_config";
import { DefaultAddress } from "@/core/data/models/default_address";
import { MoneyAmount } from "@/core/data/models/money_amount";
import { PaymentMethodDetails } from "@/core/data/models/payment_method";
import { PaymentRequestForm } from "@/core/data/models/payment_request";
import { ReviewRequestFormData } from "@/core/data/models/review_request";
import { ShipmentDetails } from "@/core/data/models/shipment_details";
import type { Repository } from "@/core/data/repository/repository";
import type { EndpointTests } from "./endpoint_test";

const address = ShipmentDetails.fromDefaultAddress(
  new DefaultAddress({
    firstName: "Maria",
    lastName: "P.",
    addressLine1: "Ermou 12",
    city: "Athens",
    postalCode: "10563",
    phone: "6941234500",
    phoneCountry: "GR",
  }),
  "GR",
);
const [there, back] = [{ isReturn: false }, { isReturn: true }];

const maria = "maria@zarnel.test";
const nikos = "nikos@zarnel.test";

/** What Maria buys from Nikos has come to every stage when the world begins. */
async function orderWith(repository: Repository, status: string): Promise<string> {
  const { orders } = await repository.getAllTransactions();
  return orders.find((order) => order.status === status)?.id ?? "";
}

/** Pays what Nikos asked Maria for. */
async function pay(repository: Repository, orderId: string) {
  const [card] = await repository.getCardDetails();
  const { totalCost } = await repository.createPaymentDetails(orderId, "GR", "10563");
  expect(totalCost.equals((await repository.fetchOrder(orderId)).totalCost)).toBe(true);
  const { success } = await repository.acceptPaymentRequest(orderId, {
    paymentMethod: PaymentMethodDetails.card(card?.id),
    browserConfig: new BrowserConfig({}),
    shipmentDetails: address,
    deliveryPoint: { id: "box-1", address: "Station Street 3" },
  });
  expect(success).toBe(true);
}

export const orders: EndpointTests = {
  "a parcel that is sent back": async ({ repository, marketplace, signIn }) => {
    const id = await orderWith(repository, "payment_requested");
    const status = async () => (await repository.fetchOrder(id)).status;
    expect((await repository.getOrdersChat(id)).lastMessage?.type).toBe("payment_request");
    await pay(repository, id);

    await signIn(nikos);
    const parcel = { courierId: "13", trackingNumber: "ZR123456" };
    await repository.registerParcelTrackingNumber(id, { ...parcel, ...there });
    await repository.updateTrackingNumber(id, "ZR654321");
    const { shipmentParcel } = await repository.fetchOrder(id);
    expect(shipmentParcel?.trackingNumber).toBe("ZR654321");

    await signIn(maria);
    await repository.submitShipmentDeliveryClaim(id);
    await repository.postShipmentRejection(id, "Είναι σπασμένο", there);
    const complaint = marketplace.world.orders.get(id)?.refundRequest?.message;
    Object.assign(complaint ?? {}, { translations: { en: "It's broken" } });
    await signIn(nikos);
    const request = await repository.getRefundRequest(id);
    expect(request).toMatchObject({
      responseMessage: undefined,
      showTranslateButtonToSeller: true,
    });
    const [translated] = await repository.getRefundRequestMessageTranslation(id);
    expect(translated?.translation.text).toBe("It's broken");
    await repository.submitRefundRequestApproval(id, address, "I'm sorry");

    await signIn(maria);
    expect((await repository.getRefundRequest(id)).responseMessage).toBe("I'm sorry");
    const [courier] = await repository.getCouriersForReturningParcel(id);
    const returned = { courierId: courier?.id ?? "", trackingNumber: "RT123456" };
    await repository.registerParcelTrackingNumber(id, { ...returned, ...back });
    await signIn(nikos);
    expect((await repository.fetchOrder(id)).returnAddress?.fullName).toBe("Maria P.");
    await repository.submitReturnShipmentDeliveryClaim(id);
    await repository.postShipmentApproval(id, back);
    expect(await status()).toBe("partial_refund_issued");
    expect(await repository.getRefundReceipt(id)).toMatch(/^http/);
  },

  "a voucher that is withdrawn, and sellers who refuse": async ({ repository, signIn }) => {
    const asked = await orderWith(repository, "payment_requested");
    const ordered = await orderWith(repository, "order_requested");
    const delivered = await orderWith(repository, "shipment_delivered");
    const returned = await orderWith(repository, "return_shipment_delivered");
    const status = async (id: string) => (await repository.fetchOrder(id)).status;
    await repository.postShipmentRejection(delivered, "Too small", there);

    await signIn(nikos);
    await repository.cancelPaymentRequest(asked);
    expect(await status(asked)).toBe("payment_request_cancelled");
    await repository.acceptOrderRequest(ordered);
    const { formFields, formValues } = await repository.issueVoucherCreate(ordered);
    expect(formFields.compartmentSize.required).toBe(false);
    expect(formValues.address.firstName).toBeUndefined();
    const dropoffPoint = { id: "office-1", address: "Market Square 8" };
    await repository.issueVoucher(ordered, { sender: address, dropoffPoint });
    const { voucherPrintRequired } = await repository.fetchShippingInstructions(ordered);
    expect(voucherPrintRequired).toBe(true);
    await repository.cancelShipmentVoucher(ordered);
    expect(await status(ordered)).toBe("full_refund_issued");
    await repository.submitRefundRequestRejection(delivered, "It was as described");
    expect(await status(delivered)).toBe("refund_request_disputed");
    await repository.postShipmentRejection(returned, "It came back broken", back);
    expect(await status(returned)).toBe("return_shipment_disputed");
  },

  "reviews after a good end": async ({ repository, signIn }) => {
    const id = await orderWith(repository, "shipment_delivered");
    await repository.postShipmentApproval(id, there);
    const { reviewRequests } = await repository.getAllReviewRequests();
    const about = reviewRequests.find(({ subject }) => subject.order?.id === id);
    const { id: requestId = "", otherUser } = about ?? {};
    const { negative, positive } = await repository.getReviewRequestForm(requestId);
    const form = new ReviewRequestFormData({ userReviewRequestId: requestId }).copyWith({
      rating: 4,
      positiveReviewOptions: positive.slice(0, 1).map(({ value }) => value),
    });
    expect(negative.length).toBeGreaterThan(0);
    await repository.submitReviewRequestForm(form);
    const { isPending, currentUserReview } = await repository.getReviewRequest(requestId);
    // The other person's review is still to come.
    expect([isPending, currentUserReview?.rating]).toEqual([true, 4]);
    const { reviews, ratingGroups } = await repository.getUserReviews(otherUser?.id ?? "");
    expect(reviews[0]?.options.positive).toEqual(positive.slice(0, 1));
    expect(ratingGroups["4"]).toBeGreaterThan(0);
    await signIn(nikos);
    expect(await repository.getReceipt(id)).toMatch(/^http/);
  },

  "orders that the seller doesn't want": async ({ repository, signIn }) => {
    const [first, second] = ["payment_requested", "order_requested"].map((status) =>
      orderWith(repository, status),
    );
    const [asked = "", ordered = ""] = await Promise.all([first, second]);
    await pay(repository, asked);
    await signIn(nikos);
    await repository.rejectOrderRequest(ordered, {
      reasonType: "other",
      reasonDescription: "Lost",
    });
    await repository.rejectShipmentRequest(asked);
    for (const id of [asked, ordered])
      expect((await repository.fetchOrder(id)).status).toBe("full_refund_issued");
  },

  "meetings and what comes of them": async ({ repository, marketplace, signIn }) => {
    const { people, bundles, listings, orders } = marketplace.world;
    const [buyer, seller] = [maria, nikos].map((email) => people.withEmail(email));
    if (!buyer || !seller) throw new Error("Somebody is missing");
    const free = listings
      .publishedBy(seller)
      .filter((listing) => !orders.activeOf(buyer, [listing]));

    /** The two are to meet; Nikos is signed in. */
    const arrange = async () => {
      const listing = free.pop();
      if (!listing) throw new Error("Nikos has nothing left");
      const bundle = bundles.of([listing]);
      await signIn(nikos);
      const { formValues } = await repository.paymentRequestCreate(bundle.id, buyer.id);
      const form = new PaymentRequestForm({
        buyerId: buyer.id,
        purchaseAmount: formValues.defaultPurchaseAmount ?? MoneyAmount.fromEuro(20),
        deliveryMethod: "MEETING",
      });
      const { lastMessage } = await repository.submitPaymentRequest(bundle.id, form);
      const id = lastMessage?.getTransactionId ?? "";
      await signIn(maria);
      await pay(repository, id);
      await signIn(nikos);
      return id;
    };

    const good = await arrange();
    await repository.startMeetInPerson(good);
    await repository.restartMeetInPerson(good);
    const bad = await arrange();
    await repository.startMeetInPerson(bad);
    const cancelled = await arrange();
    await repository.cancelMeetInPerson(cancelled);
    const rejected = await arrange();
    await signIn(maria);
    await repository.acceptMeetInPersonItem(good);
    await repository.rejectMeetInPersonItem(bad);
    await repository.rejectMeetInPerson(rejected);
    await repository.postMeetInPersonDispute(cancelled, "He was there");
    const statuses = [good, bad, cancelled, rejected].map(async (id) => {
      const { status, isMeetInPersonSafetyPeriod } = await repository.fetchOrder(id);
      return [status, isMeetInPersonSafetyPeriod];
    });
    expect(await Promise.all(statuses)).toEqual([
      ["shipment_delivered", true],
      ["shipment_delivery_failed", true],
      ["shipment_disputed", false],
      ["shipment_creation_rejected", true],
    ]);
  },

  "lockers and offices": async ({ repository }) => {
    const { place } = await repository.getUserRecord();
    const here = place?.coords;
    if (!here) throw new Error("Maria is nowhere");
    const { boxes } = await repository.fetchBoxNowBoxes(here);
    expect(boxes[0]?.lat).toBeCloseTo(here.lat, 1);
    const offices = [
      await repository.fetchSpeedyOffices(here, 1),
      await repository.fetchSpeedyOffices(here, 30),
      await repository.fetchGenikiTaxydromikiOffices(here),
    ].map(({ offices }) => offices.length);
    expect(offices).toEqual([6, 3, 6]);
  },
};
