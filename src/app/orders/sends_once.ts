import type { Order } from "@/core/data/models/order";

/**
 * For decisions that an order takes once. After an attempt that failed nobody knows whether it was taken all
 * the same: before another one the order tells. `send` gets that order.
 */
export function sendsOnce(fetchOrder: () => Promise<Order>) {
  let hasTried = false;
  return async (isTaken: (order: Order) => boolean, send: (order?: Order) => Promise<unknown>) => {
    const order = hasTried ? await fetchOrder() : undefined;
    if (order && isTaken(order)) return;
    hasTried = true;
    await send(order);
  };
}
