import { locate } from "@/core/locator";
import type { AddressValues } from "./address";

/** Pages about one order. Their address names it; one that can't be loaded has its own page say so. */
export const partOfOrder = {
  needs: ["order"],
  instead: "/order",
  toAddress: ({ order }: { order?: unknown }) => ({ orderId: (order as { id: string }).id }),
  fromAddress: async ({ orderId = "" }: AddressValues) => ({
    order: await locate("repository").fetchOrder(orderId),
  }),
} as const;
