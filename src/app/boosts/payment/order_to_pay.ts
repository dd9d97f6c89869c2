import { once } from "@/core/containers/once";
import { BoostedAdsOrder } from "@/core/data/models/boosts";
import type { PackageTypes } from "@/core/data/models/package_types";
import { ActiveOrderException } from "@/packages/zarnel_api/api_exception";

export interface OrderToPay {
  readonly order: BoostedAdsOrder;
  /** The order was there before, and stands in the way of any new one. */
  readonly isPending: boolean;
}

type Wanted = [adIds: readonly string[], packageType: PackageTypes];

/** Orders a boost. Whoever has one to pay gets that instead, since there is no second one until then. */
export const ordersBoost = <Ordered>(
  request: (...wanted: Wanted) => Promise<Ordered>,
  fetchPendingOrder: () => Promise<BoostedAdsOrder | undefined>,
) =>
  once(
    (...wanted: Wanted): Promise<Ordered | OrderToPay> => request(...wanted).catch(pendingOrderOf),
    async (...wanted) => {
      const order = await fetchPendingOrder();
      return order && { answer: { order, isPending: !isFor(order, ...wanted) } };
    },
  );

/** Takes the order that is to be paid first out of the refusal of a new one; other errors go on. */
function pendingOrderOf(error: unknown): OrderToPay {
  if (!(error instanceof ActiveOrderException)) throw error;
  return { order: BoostedAdsOrder.fromJson(error.order), isPending: true };
}

const isFor = (order: BoostedAdsOrder, ...[adIds, packageType]: Wanted) =>
  order.package === packageType &&
  order.items.length === adIds.length &&
  order.items.every(({ listing }) => adIds.includes(listing.id));
