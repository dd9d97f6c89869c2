import { asJson, type Json } from "@/packages/record/field";
import { bool, list, of, text } from "@/packages/record/kinds";
import { ownNames, readFields, record } from "@/packages/record/record";
import { checkedInnerList } from "@/packages/zarnel_api/inner_map";
import { Category } from "./category";
import { Courier, courierWith } from "./courier";
import { DynamicAttribute } from "./dynamic_attribute";
import { ParcelMeasurements } from "./parcel";
import { PriceType } from "./price_details";

/** Whether a listing of the category needs photos. */
export class ImagesAttributes extends record({ required: bool() }) {}

const couriers = () => list(of(() => Courier)).or([]);

/** Whoever publishes a listing sends its couriers back whole. */
const sentCouriers = () => list(courierWith("metadata")).or([]);

/** The sell form as the server sends it, for a new listing or beside the one to edit. */
const sent = {
  category: of(() => Category),
  imagesAttributes: of(() => ImagesAttributes).at("form_fields.images"),
  priceTypes: list(of(() => PriceType)).at("form_fields.price_type.options"),
  attributes: list(of(() => DynamicAttribute)).or([]),
  parcelMeasurements: list(of(() => ParcelMeasurements)).or([]),
  categoryWarning: text().opt(),
  availableCouriers: sentCouriers().at("form_fields.available_couriers"),
  boxNowCourier: courierWith("metadata").at("form_fields.box_now_courier").opt(),
  defaultCouriers: sentCouriers().at("form_fields.default_couriers"),
};

/** What a category asks of its sellers. Its own JSON form is the one that drafts are stored in. */
export class ProductCategoryAttributes extends record(
  ownNames({
    category: of(() => Category),
    imagesAttributes: of(() => ImagesAttributes),
    priceTypes: list(of(() => PriceType)).or([]),
    attributes: list(of(() => DynamicAttribute)).or<readonly DynamicAttribute[]>([]),
    parcelMeasurements: list(of(() => ParcelMeasurements)).opt(),
    categoryWarning: text().opt(),
    measurementWarning: text().opt(),
    availableCouriers: couriers(),
    /** The parcel lockers, which are offered beside the usual couriers. */
    boxNowCourier: of(() => Courier).opt(),
    defaultCouriers: couriers(),
  }),
  {
    equality: [
      "category",
      "imagesAttributes",
      "priceTypes",
      "attributes",
      "parcelMeasurements",
      "categoryWarning",
      "measurementWarning",
      "availableCouriers",
      "defaultCouriers",
    ],
  },
) {
  static override fromJson<T>(this: new (given: never) => T, json: unknown): T {
    const response = asJson(json);
    const form = {
      ...response,
      category: response.category ?? (response.data as Json | undefined)?.category,
      attributes: checkedInnerList(response, "form_fields.metadata"),
      parcel_measurements: checkedInnerList(response, "form_fields.parcel_details"),
    };
    return new this({ ...readFields(sent, form), measurementWarning: "" } as never);
  }

  static fromStorageJson(json: unknown): ProductCategoryAttributes {
    return super.fromJson(json) as ProductCategoryAttributes;
  }

  toStorageJson(): Json {
    return this.toJson();
  }

  /** The seller can choose from these. */
  get couriers(): readonly Courier[] {
    if (this.availableCouriers.length > 0) return this.availableCouriers;
    if (this.defaultCouriers.length === 0 || !this.boxNowCourier) return this.defaultCouriers;
    return [...this.defaultCouriers, this.boxNowCourier];
  }

  /** A thing is as worn as before when its category changes, if the new one knows that condition. */
  mapFrom(previous: ProductCategoryAttributes | undefined): this {
    const isCondition = ({ name, type }: DynamicAttribute) =>
      name === "condition" && type !== "checkbox_group";
    const condition = previous?.attributes.find(isCondition)?.selectedValue;
    const own = this.attributes.find(isCondition);
    if (!own?.options.some(({ value }) => value === condition)) return this;
    const chosen = own.copyWith({ selectedValue: condition });
    return this.copyWith({
      attributes: this.attributes.map((each) => (each === own ? chosen : each)),
    });
  }
}

export class SuggestedCategories extends record(
  { categories: list(of(() => Category)), defaultCategoryId: text().opt() },
  { equality: "identity" },
) {}
