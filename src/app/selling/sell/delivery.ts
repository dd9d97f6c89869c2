import type { SellProduct } from "@/core/data/models/sell_product";

/** How the item gets to the buyer: by courier, from hand to hand, or not said yet. */
export const EscrowMethodOption = {
  everywhere: "everywhere",
  inYourArea: "inYourArea",
  none: "none",
} as const;
export type EscrowMethodOption = (typeof EscrowMethodOption)[keyof typeof EscrowMethodOption];

/** Whether there is a choice: the thing can be sold with protected payment. */
export function offersDelivery({
  productCategoryAttributes: form,
  transactionType: priceType,
}: SellProduct): boolean {
  const { hasShipment = false, allowEscrow = false } = form?.category ?? {};
  return (hasShipment || allowEscrow) && (priceType?.allowEscrow ?? false);
}

/** The listing as it is sold by this choice; it has to follow the category and the kind of price too. */
export function deliveredBy(option: EscrowMethodOption, product: SellProduct): SellProduct {
  const isSent = option === EscrowMethodOption.everywhere && (product.category?.allowMail ?? false);
  return product.copyWith({ canMail: isSent && offersDelivery(product) });
}

const postOffices = ["elta-post", "cyprus-post", "speedy"];

/** A listing always has a courier who reaches everybody. */
export function withDefaultCourier(product: SellProduct): SellProduct {
  const { enabledCourierOptions: enabled, productCategoryAttributes: form } = product;
  const first = form?.couriers[0]?.slug;
  if (!first || [first, ...postOffices].some((slug) => enabled.includes(slug))) return product;
  return product.copyWith({ enabledCourierOptions: [first, ...enabled] });
}
