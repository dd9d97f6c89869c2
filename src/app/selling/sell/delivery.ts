import type { ProductCategoryAttributes } from "@/core/data/models/product_category_attributes";
import type { SellProduct } from "@/core/data/models/sell_product";

/** The item gets to the buyer by courier or from hand to hand, or the seller hasn't said yet. */
export const EscrowMethodOption = {
  everywhere: "everywhere",
  inYourArea: "inYourArea",
  none: "none",
} as const;
export type EscrowMethodOption = (typeof EscrowMethodOption)[keyof typeof EscrowMethodOption];

/** There is a choice where the thing can be sold with protected payment. */
export function offersDelivery({
  productCategoryAttributes: form,
  transactionType: priceType,
}: SellProduct): boolean {
  const { hasShipment = false, allowEscrow = false } = form?.category ?? {};
  return (hasShipment || allowEscrow) && (priceType?.allowEscrow ?? false);
}

/** Gives the listing as it is sold by this choice, which has to follow the category and the kind of price, too. */
export function deliveredBy(option: EscrowMethodOption, product: SellProduct): SellProduct {
  const isSent = option === EscrowMethodOption.everywhere && (product.category?.allowMail ?? false);
  return product.copyWith({ canMail: isSent && offersDelivery(product) });
}

/** Who carries it unless the seller chooses others. */
export const usualCouriers = (form: ProductCategoryAttributes | undefined): readonly string[] =>
  (form?.couriers ?? [])
    .filter(({ toggleInfo }) => toggleInfo?.enabledByDefault)
    .map(({ slug }) => slug);

const postOffices = ["elta-post", "cyprus-post", "speedy"];

/** Every listing has a courier who reaches everybody. */
export function withDefaultCourier(product: SellProduct): SellProduct {
  const { enabledCourierOptions: enabled, productCategoryAttributes: form } = product;
  const first = form?.couriers[0]?.slug;
  if (!first || [first, ...postOffices].some((slug) => enabled.includes(slug))) return product;
  return product.copyWith({ enabledCourierOptions: [first, ...enabled] });
}
