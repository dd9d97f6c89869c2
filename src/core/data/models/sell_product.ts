import { asJson, fail, type Json } from "@/packages/record/field";
import { bool, custom, int, list, of, raw, real, text } from "@/packages/record/kinds";
import { ownNames, readField, readFields, record } from "@/packages/record/record";
import { TokenImageDTO } from "../media/token_image_dto";
import { Category } from "./category";
import { Courier, courierWith } from "./courier";
import {
  transformDoubleToFormattedString,
  transformFormattedDoubleToDouble,
} from "./number_formats";
import { Place, placeWithId } from "./place";
import { PriceType } from "./price_details";
import { ProductCategoryAttributes } from "./product_category_attributes";
import { StatusDetails } from "./status_details";

/** People write the price as a number, or as the text of one. */
const displayedPrice = () =>
  custom((price) => {
    const amount = Number(price);
    if (String(price).trim() === "" || Number.isNaN(amount)) return fail("price", price);
    return transformDoubleToFormattedString(amount);
  });

/** A form has many options, and a draft is stored while somebody types. */
const storedForms = new WeakMap<ProductCategoryAttributes, Json>();

const storedForm = () =>
  custom(
    (form) => ProductCategoryAttributes.fromStorageJson(form),
    (form) => {
      const json = storedForms.get(form) ?? form.toStorageJson();
      storedForms.set(form, json);
      return json;
    },
  );

/** A listing as the server sends it to be edited. */
const sent = {
  id: text().at("data.id"),
  title: text().at("data.title").opt(),
  description: text().at("data.description").opt(),
  images: list(of(() => TokenImageDTO)).or([]),
  price: displayedPrice().at("data.price").opt(),
  allowBid: bool().at("data.bids").opt(),
  location: of(() => Place).at("data.place"),
  category: of(() => Category).at("data.category"),
  weight: custom((weight) => Math.trunc(real().kind.read(weight)))
    .at("data.parcel_details.weight")
    .opt(),
  canMail: bool().at("data.can_mail").key("can_mail", "can_escrow"),
  statusDetails: of(() => StatusDetails).at("data.status_details"),
  enabledCourierOptions: list(text()).at("data.couriers").or([]),
  // Saving sends these back whole.
  availableCourierOptions: list(courierWith("metadata"))
    .at("form_fields.available_couriers")
    .or([]),
  boxNowCourier: courierWith("metadata").at("form_fields.box_now_courier").opt(),
  isApproved: bool().at("data.is_approved"),
};

/** The listing that somebody is writing or editing. Its own JSON form is the one that drafts are stored in. */
export class SellProduct extends record(
  ownNames({
    /** Empty until the listing is published. */
    id: text(),
    title: text().opt(),
    description: text().opt(),
    images: list(of(() => TokenImageDTO)).or([]),
    /** Set when buyers may make offers. */
    allowBid: bool().opt(),
    location: placeWithId().opt(),
    /** The couriers of the category. */
    availableCourierOptions: list(of(() => Courier)).or([]),
    /** The names of the couriers that the seller uses. */
    enabledCourierOptions: list(text()).or<readonly string[]>([]),
    /** The seller sends the item; otherwise the two meet. */
    canMail: bool(),
    statusDetails: of(() => StatusDetails),
    productCategoryAttributes: storedForm().opt(),
    category: of(() => Category).opt(),
    transactionType: of(() => PriceType).opt(),
    /** The price as people write it: "1.234,50". */
    price: text().opt(),
    weight: int().opt(),
    boxNowCourier: of(() => Courier).opt(),
    isApproved: bool(),
  }),
) {
  static readonly empty = new SellProduct({
    id: "",
    allowBid: true,
    canMail: true,
    statusDetails: new StatusDetails({}),
    isApproved: false,
  });

  /** Reads the answer with the listing to edit and its category's form. The photos have yet to be fetched. */
  static override fromJson<T>(this: new (given: never) => T, json: unknown): T {
    const response = asJson(json);
    const form = ProductCategoryAttributes.fromJson(response);
    const { data } = response as { data: Json };
    // Without the values that the listing has, saving it would delete them.
    const metadata = form.attributes.length > 0 ? readField(raw(), "metadata", data) : {};
    const attributes = form.attributes.map((each) => each.withValuesOf(metadata));
    const isChosen = ({ value }: PriceType) => value === data.price_type;
    return new this({
      ...readFields(sent, response),
      productCategoryAttributes: form.copyWith({ attributes }),
      transactionType:
        form.priceTypes.find(isChosen) ?? form.priceTypes[0] ?? fail("price type", undefined),
    } as never);
  }

  static fromStorageJson(json: unknown): SellProduct {
    return super.fromJson(json) as SellProduct;
  }

  toStorageJson(): Json {
    return this.toJson();
  }

  /** Only a draft whose steps are complete can be written so, to be published or saved. */
  toMap(): Json {
    const { category, transactionType, location, productCategoryAttributes: form } = this;
    if (!category || !transactionType || !location || !form)
      throw new TypeError("A listing needs a category, a kind of price and a place");
    return {
      category: category.id,
      title: this.title,
      description: this.description,
      price_type: transactionType.value,
      price: this.amount,
      place_id: location.id,
      bids: this.allowBid,
      can_mail: this.canMail,
      can_escrow: this.canMail,
      images: this.images.map(({ token = null }) => token),
      availableCourierOptions: this.availableCourierOptions.map((courier) => courier.toJson()),
      couriers: this.enabledCourierOptions,
      parcel_details: { weight: this.weight === undefined ? null : String(this.weight) },
      is_approved: this.isApproved,
      boxNowCourier: this.boxNowCourier?.toJson(),
      ...Object.assign({}, ...form.attributes.map((attribute) => attribute.toMap())),
    };
  }

  /** Whether there is something to lose. */
  get isDirty(): boolean {
    return this.title !== undefined || this.images.length > 0;
  }

  get shouldShowBoxNowInSYI(): boolean {
    const { availableCouriers = [] } = this.productCategoryAttributes ?? {};
    return this.boxNowCourier !== undefined || availableCouriers.length > 0;
  }

  /** The amount in euros. The text may still be what was typed for another kind of price. */
  private get amount(): number | undefined {
    if (!this.price?.trim() || this.transactionType?.allowAmount === false) return undefined;
    const amount = transformFormattedDoubleToDouble(this.price);
    if (amount === undefined) throw new TypeError(`"${this.price}" is no price`);
    return amount;
  }
}
