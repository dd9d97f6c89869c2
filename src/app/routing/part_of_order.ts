/** Pages about one order whose address can only name it: reloaded, they give way to the order itself. */
export const partOfOrder = {
  needs: ["order"],
  instead: "/order",
  toAddress: ({ order }: { order?: unknown }) => ({ orderId: (order as { id: string }).id }),
} as const;
