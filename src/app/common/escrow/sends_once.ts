import type { Order } from "@/core/data/models/order";

/**
 * For decisions that an order takes once. After an attempt that failed nobody knows whether it was taken all
 * the same: before another one the order tells.
 */
export function sendsOnce(fetchOrder: () => Promise<Order>) {
  let hasTried = false;
  return async (isTaken: (order: Order) => boolean, send: () => Promise<unknown>) => {
    if (hasTried && isTaken(await fetchOrder())) return;
    hasTried = true;
    await send();
  };
}
