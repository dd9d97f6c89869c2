import { locate } from "@/core/locator";
import type { AddressValues } from "./address";

/** Pages that work on the order which is open below them: reloaded, they give way to that one. */
export const partOfOpenOrder = {
  needs: ["order"],
  instead: "/order",
  toAddress: ({ order }: { order?: unknown }) => ({ orderId: (order as { id: string }).id }),
} as const;

/** Pages that need no more than the order, which their address names. */
export const partOfOrder = {
  ...partOfOpenOrder,
  fromAddress: async ({ orderId = "" }: AddressValues) => ({
    order: await locate("repository").fetchOrder(orderId),
  }),
} as const;
