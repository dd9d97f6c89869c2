import { asJson, type Field } from "@/packages/record/field";
import { bool, custom, list, of, oneOf, text } from "@/packages/record/kinds";
import { readField, record } from "@/packages/record/record";
import { ParcelMeasurementLimits, ParcelMeasurements } from "./parcel";

/** How to reach a courier. */
export class Metadata extends record(
  { phones: list(text()).opt(), discoverPointsUrl: text().opt() },
  { equality: "identity" },
) {}

export class ToggleInfo extends record(
  { canBeDisabled: bool(), enabledByDefault: bool() },
  { equality: "identity" },
) {}

/** Tells where the cost of shipping comes from. */
export const CalculationMethod = {
  parcelWeight: "parcel_weight",
  userInput: "user_input",
  compartmentSize: "compartment_size",
} as const;
export type CalculationMethod = (typeof CalculationMethod)[keyof typeof CalculationMethod];

export class ShippingCost extends record(
  {
    calculationMethod: oneOf(Object.values(CalculationMethod)),
    attributes: list(of(() => ParcelMeasurements)).opt(),
  },
  { equality: "identity", written: ["calculationMethod"] },
) {}

export class InputAttributes extends record(
  { shippingCost: of(() => ShippingCost) },
  { equality: "identity" },
) {}

export class Shipping extends record(
  {
    inputAttributes: of(() => InputAttributes),
    parcelMeasurementLimits: of(() => ParcelMeasurementLimits),
  },
  { equality: "identity" },
) {}

/** Most pages do without these, so an odd one doesn't take the courier away. */
const sideMatters = {
  metadata: of(() => Metadata).opt(),
  shipping: of(() => Shipping).opt(),
};

export class Courier extends record(
  {
    id: text(),
    name: text(),
    slug: text(),
    metadata: sideMatters.metadata.lenient(),
    isIntegrated: bool(),
    toggleInfo: of(() => ToggleInfo).opt(),
    shipping: sideMatters.shipping.lenient(),
  },
  {
    equality: ["id", "name", "slug", "metadata", "toggleInfo", "shipping"],
    written: ["id", "name", "slug", "metadata", "isIntegrated", "toggleInfo"],
  },
) {
  get isBoxNow(): boolean {
    return ["box-now", "box-now-cy", "box-now-bg"].includes(this.slug);
  }

  get isGenikiTaxydromiki(): boolean {
    return ["geniki-taxydromiki-gr", "geniki-taxydromiki-cy"].includes(this.slug);
  }

  get isSpeedy(): boolean {
    return this.slug === "speedy";
  }

  get isEltaPost(): boolean {
    return this.slug === "elta-post";
  }

  get isCyprusPost(): boolean {
    return this.slug === "cyprus-post";
  }

  get isBulgarianPost(): boolean {
    return this.slug === "bulgarian-post";
  }

  /** The name of the courier's logo, the same in all countries. */
  get courierAssetSlug(): string {
    if (this.isBoxNow) return "box-now";
    return this.isGenikiTaxydromiki ? "geniki-taxydromiki" : this.slug;
  }

  getWeightOptions(): ParcelMeasurements | undefined {
    const { attributes } = this.shipping?.inputAttributes.shippingCost ?? {};
    return attributes?.find((attribute) => attribute.name === "weight");
  }
}

/** A courier that can't be used without this part of it. */
export function courierWith(part: keyof typeof sideMatters): Field<Courier> {
  const { read, write } = of(() => Courier).kind;
  return custom((json) => {
    readField<unknown>(sideMatters[part], part, asJson(json));
    return read(json);
  }, write);
}
