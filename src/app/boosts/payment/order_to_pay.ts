import { BoostedAdsOrder } from "@/core/data/models/boosts";
import { ActiveOrderException } from "@/packages/zarnel_api/api_exception";

export interface OrderToPay {
  readonly order: BoostedAdsOrder;
  /** The order was there before, and stands in the way of any new one. */
  readonly isPending: boolean;
}

/** Takes the order that is to be paid first out of the refusal of a new one; other errors go on. */
export function pendingOrderOf(error: unknown): OrderToPay {
  if (!(error instanceof ActiveOrderException)) throw error;
  return { order: BoostedAdsOrder.fromJson(error.order), isPending: true };
}
