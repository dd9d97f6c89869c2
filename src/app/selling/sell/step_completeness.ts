import { transformFormattedDoubleToDouble } from "@/core/data/models/number_formats";
import type { SellProduct } from "@/core/data/models/sell_product";
import { EscrowMethodOption, offersDelivery } from "./delivery";

/** What each step needs before one can go on. */
const rules: readonly ((product: SellProduct, delivery: EscrowMethodOption) => boolean)[] = [
  ({ title, images: [cover] }) =>
    Boolean(title?.trim()) && cover?.token !== undefined && cover.error === undefined,

  ({ category, productCategoryAttributes: form }) => category !== undefined && form !== undefined,

  ({ description, productCategoryAttributes: form }) =>
    Boolean(description?.trim()) &&
    form?.attributes.every(({ validateAttribute }) => validateAttribute === undefined) === true,

  ({ transactionType: type, price = "", allowBid }) =>
    type !== undefined &&
    (!type.allowAmount || (transformFormattedDoubleToDouble(price) ?? 0) > 0) &&
    (!type.requireBids || allowBid === true),

  (product, delivery) => {
    if (!product.location) return false;
    if (!offersDelivery(product) || delivery === EscrowMethodOption.inYourArea) return true;
    const hasWeights = product.productCategoryAttributes?.parcelMeasurements !== undefined;
    return delivery === EscrowMethodOption.everywhere && hasWeights && Boolean(product.weight);
  },
];

export const lastStep = rules.length - 1;

export const isStepComplete = (
  product: SellProduct,
  delivery: EscrowMethodOption,
  step: number,
): boolean => rules[step]?.(product, delivery) ?? true;
