import { once } from "@/core/containers/once";
import type { Order } from "@/core/data/models/order";

export type IsTaken = (order: Order) => boolean;
export type SendAnswer = (seen?: Order) => Promise<unknown>;

/**
 * Sends answers that an order takes once. `isTaken` tells whether it has. `send` gets the order that an earlier
 * attempt may have changed.
 */
export function answersOnce(fetchOrder: () => Promise<Order>) {
  /** The order as it was when it was last looked up what had become of an answer. */
  let seen: Order | undefined;
  return once(
    async (_: IsTaken, send: SendAnswer): Promise<void> => {
      await send(seen);
    },
    async (isTaken) => {
      const order = await fetchOrder();
      // The history may lack the status that the order has just come to.
      const statusHistory = { ...order.statusHistory, [order.status]: true };
      seen = order.copyWith({ statusHistory });
      return isTaken(seen) && { answer: undefined };
    },
  );
}
