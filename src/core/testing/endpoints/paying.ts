import { expect } from "vitest";
import { BrowserConfig } from "@/core/data/models/browser_config";
import { PaymentMethodDetails } from "@/core/data/models/payment_method";
import { ShipmentDetails } from "@/core/data/models/shipment_details";
import { MangoPay } from "@/packages/mangopay_card/mango_pay";
import type { Marketplace } from "../test_marketplace";
import type { EndpointTests } from "./endpoint_test";

/** Gives listings of Nikos that can be sent and that Maria isn't buying already. */
function listingsOfNikos({ world }: Marketplace): readonly string[] {
  const [maria, nikos] = ["maria", "nikos"].map((name) =>
    world.people.withEmail(`${name}@zarnel.test`),
  );
  const forSale = world.listings.which(
    (listing) =>
      listing.seller === nikos &&
      listing.status === "published" &&
      listing.canMail &&
      Boolean(listing.price.amount) &&
      maria !== undefined &&
      !world.orders.activeOf(maria, [listing]),
  );
  return forSale.map(({ id }) => id);
}

const browserConfig = new BrowserConfig({});

export const paying: EndpointTests = {
  "a card that is refused, and another one": async ({ repository, marketplace }) => {
    const [saved] = await repository.getCardDetails();
    expect(saved).toMatchObject({ expirationDate: "11/2030", cardType: "Visa / Mastercard" });
    const settings = await repository.registerCard(false);
    const { id: registrationId = "", cardRegistrationUrl = "" } = settings;
    const { cardId } = await MangoPay.registerCard(
      {
        baseURL: `${marketplace.url}/outside/cards`,
        clientId: "zarnel",
        cardPreregistrationId: registrationId,
        cardRegistrationURL: cardRegistrationUrl,
        preregistrationData: settings.preregistrationData ?? "",
        accessKey: settings.accessKey ?? "",
      },
      { cardNumber: "4000000000003006", expirationDate: "1299", cvx: "123" },
    );
    await repository.updateCardRegistration(registrationId, cardId);
    await repository.deleteCardRegistration(registrationId); // The registration is over, which is no failure.

    const buy = async (itemId: string) => {
      const { costs, defaultAddress } = await repository.createBuyItNow(itemId);
      const [{ slug, totalCost } = { slug: "" }] = costs.couriers;
      return repository.buyItNowPaymentRequest(itemId, {
        paymentMethod: PaymentMethodDetails.card(cardId),
        browserConfig,
        shipmentDetails: ShipmentDetails.fromDefaultAddress(defaultAddress, "GR"),
        deliveryPoint: { id: "box-1", address: "Station Street 3" },
        courierSlug: slug,
        totalCost: totalCost ?? costs.purchaseAmount,
      });
    };
    const [first = "", second = ""] = listingsOfNikos(marketplace);
    const { success, orderId = "" } = await buy(first);
    expect(success).toBe(false);
    await expect(buy(first)).rejects.toMatchObject({ orderId });
    const costs = await repository.createRetryPaymentDetails(orderId);
    expect(costs.totalCostWalletCovered.finalCost).toBe(costs.wallet.balance.finalCost);
    const paymentMethod = PaymentMethodDetails.card(saved?.id);
    const retried = await repository.retryFailedPaymentRequest(orderId, {
      paymentMethod,
      browserConfig,
    });
    expect(retried).toMatchObject({ success: true, orderId });
    expect(await repository.authorizePaymentRequest(orderId)).toMatchObject({ success: true });
    const order = await repository.fetchOrder(orderId);
    expect(order).toMatchObject({ status: "order_requested", totalCost: costs.totalCost });
    expect(order.deliveryAddress?.deliveryPointAddress).toBe("Station Street 3");

    const { orderId: declined = "" } = await buy(second);
    await repository.rejectPaymentRequest(declined);
    await repository.deleteCard(saved?.id ?? "");
    expect(await repository.getCardDetails()).toEqual([]);
  },
};
