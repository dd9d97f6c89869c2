import { raw } from "@/packages/record/kinds";
import { path } from "@/packages/zarnel_api/path";
import {
  AvailableBoostPackages,
  BoostedAdOrder,
  BoostedAdsOrder,
  BoostOrderCreate,
  FreeBoostPromo,
} from "../models/boosts";
import type { PackageTypes } from "../models/package_types";
import { type ApiParts, outsideTimeout } from "./api_parts";
import { confirmed, nothing, recordAt, whole } from "./read";

const order = (itemIds: readonly string[], packageType: PackageTypes) => ({
  package: packageType,
  items: itemIds.map((id) => ({ ad_id: id })),
});

/** Making listings stand out. A new order fails with an `ActiveOrderException` while one is unpaid. */
export const boostsApi = ({ client }: ApiParts) => ({
  getPromotedBoostPackages: () =>
    client.get("/boosts/promote/packages").then(whole(AvailableBoostPackages)),

  submitAdToBoost: (itemId: string, packageType: PackageTypes) =>
    client
      .post("/boosts/promote", { body: { package: packageType, item_id: itemId } })
      .then(whole(BoostedAdOrder)),

  /** Tells what an order would cost. None is placed yet. */
  createBoostOrder: (itemIds: readonly string[], packageType: PackageTypes) =>
    client
      .post("/boosts/orders/create", { body: order(itemIds, packageType) })
      .then(whole(BoostOrderCreate)),

  submitAdsToBoost: (itemIds: readonly string[], packageType: PackageTypes) =>
    client
      .post("/boosts/orders", { body: order(itemIds, packageType) })
      .then(recordAt("order", BoostedAdsOrder)),

  getFreePromoCreate: () => client.get("/boosts/free-promo/create").then(whole(FreeBoostPromo)),

  activateFreePromo: (itemId: string) =>
    client
      .post(path`/boosts/free-promo/activate/${itemId}`)
      .then(recordAt("order", BoostedAdsOrder)),

  /** Undefined when no order waits to be paid. */
  getBoostPendingOrder: async () => {
    const response = await client.get("/boosts/orders/_pending");
    const isThere = Object.keys(response.body ?? {}).length > 0;
    return isThere ? recordAt("order", BoostedAdsOrder)(response) : undefined;
  },

  cancelAdsBoostOrder: (orderId: string) =>
    client.post(path`/boosts/orders/${orderId}/cancel`).then(nothing),

  payAdBoostWithWallet: (orderId: string) =>
    client
      .post(path`/boosts/orders/${orderId}/pay/mango-wallet`, { timeout: outsideTimeout })
      .then(confirmed),

  /** The payment sheet gets the answer as it came. */
  getAdBoostPaymentMethods: () =>
    client
      .post("/boosts/orders/payment-methods", {
        body: { channel: "Android" },
        handleErrorsGlobally: true,
      })
      .then((response) => response.read(raw().kind.read)),
});
