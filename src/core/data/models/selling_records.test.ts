import { describe, expect, it } from "vitest";
import { TokenImageDTO } from "../media/token_image_dto";
import { DynamicAttribute } from "./dynamic_attribute";
import { ActiveUserProducts, ExpiringListing } from "./own_listings";
import { ProductCategoryAttributes } from "./product_category_attributes";
import { ProductSubmitResponse } from "./product_submit_response";
import { SellProduct } from "./sell_product";

const attribute = (type: string, more = {}) =>
  DynamicAttribute.fromJson({ name: type, label: type, type, ...more });
const options = ["a", "b", "c", "d"].map((value) => ({
  value,
  label: value.toUpperCase(),
  priority: value === "b" || value === "d",
}));
const required = { type: "required", message: "needed" };
const number = { type: "number", message: "odd", range: { min: 1, max: 10 } };

describe("an attribute", () => {
  it.each([
    ["number", [number], "0", "odd"],
    ["number", [number], "1", undefined],
    ["number", [number], " 10 ", undefined],
    ["number", [number], "11", "odd"],
    ["number", [number], "many", "integer_number"],
    ["number", [number], "1.5", "integer_number"],
    ["number", [number], " ", undefined],
    ["text", [{ type: "poetic" }, required], " ", "needed"],
    ["text", [required, number], undefined, "needed"],
    ["text", [required], "x", undefined],
  ])(
    "of the type %s with the rules %j and the value %j is answered with %j",
    (type, rules, selectedValue, fault) => {
      const given = attribute(type, { rules }).copyWith({ selectedValue });
      expect(given.validateAttribute).toBe(fault);
    },
  );

  it("can be required before there is anything to choose, and then isn't checked", () => {
    const data_source = { url: "/models", params: ["brand"] };
    const waiting = attribute("select", { data_source, rules: [required] });
    expect([waiting.validateAttribute, waiting.isRequired]).toEqual([undefined, false]);
    const ready = waiting.copyWith({ options: attribute("select", { options }).options });
    expect([ready.validateAttribute, ready.isRequired]).toEqual(["needed", true]);
  });

  it("with several ticks counts one of them as its value", () => {
    const group = attribute("checkbox_group", { options, rules: [required] });
    expect(group.validateAttribute).toBe("needed");
    const ticked = group.withValuesOf({ checkbox_group: ["c", "a"] });
    expect(ticked.validateAttribute).toBeUndefined();
    expect(ticked.toMap()).toEqual({ checkbox_group: ["a", "c"] });
  });

  it("lists what is chosen most first, and shows a default until something is chosen", () => {
    const select = attribute("select", { options, default_value: "c" });
    expect(select.prioritizedOptions.map(({ value }) => value).join("")).toBe("bdac");
    expect(select.selectedDropDownFieldValue).toBe("C");
    expect(select.copyWith({ selectedValue: "z" }).selectedDropDownFieldValue).toBeUndefined();
    expect(select.toMap()).toEqual({ select: null });
  });

  it.each([
    [{}, "km"],
    [{ mileage_unit: "mi" }, "mi"],
    [{ mileage_unit: "miles" }, "mi"],
  ])("keeps the unit of its number: %j", (metadata, unit) => {
    const units = [
      { value: "km", label: "kilometres" },
      { value: "mi", label: "miles" },
    ];
    const mileage = attribute("number_with_select", {
      unit: { name: "mileage_unit", options: units },
    });
    const read = mileage.withValuesOf({ number_with_select: 100, ...metadata });
    expect(read.toMap()).toEqual({ number_with_select: "100", mileage_unit: unit });
    expect(DynamicAttribute.fromJson(JSON.parse(JSON.stringify(read.toJson()))).equals(read)).toBe(
      true,
    );
  });
});

const category = { id: "110", name: "Cars" };
const courier = (slug: string) => ({ id: slug, name: slug, slug, is_integrated: true });
const form = (more = {}) => ({
  category,
  form_fields: {
    images: { required: true },
    price_type: {
      options: [
        { value: 1, label: "Fixed" },
        { value: 2, label: "Free" },
      ],
    },
    ...more,
  },
});

describe("a category's sell form", () => {
  it.each([
    ["ab", "c", "x", "ab"],
    ["", "c", "x", "cx"],
    ["", "", "x", ""],
    ["", "c", "", "c"],
  ])(
    "with the couriers %j, the usual ones %j and the lockers %j offers %j",
    (available, usual, lockers, offered) => {
      const { couriers } = ProductCategoryAttributes.fromJson(
        form({
          available_couriers: [...available].map(courier),
          default_couriers: [...usual].map(courier),
          box_now_courier: lockers ? courier(lockers) : null,
        }),
      );
      expect(couriers.map(({ slug }) => slug).join("")).toBe(offered);
    },
  );

  it("takes over the condition from another category's, if it knows it", () => {
    const condition = (values: string[]) => ({
      name: "condition",
      label: "Condition",
      type: "select",
      options: values.map((value) => ({ value, label: value })),
    });
    const formWith = (metadata: object[]) => ProductCategoryAttributes.fromJson(form({ metadata }));
    const before = formWith([condition(["new", "worn"])]);
    const chosen = before.copyWith({
      attributes: before.attributes.map((each) => each.copyWith({ selectedValue: "worn" })),
    });
    const other = { name: "size", label: "Size", type: "text" };
    const known = formWith([other, condition(["worn"])]).mapFrom(chosen);
    expect(known.attributes.map(({ selectedValue }) => selectedValue)).toEqual([undefined, "worn"]);
    const unknown = formWith([condition(["as_new"])]);
    expect(unknown.mapFrom(chosen)).toBe(unknown);
    expect(unknown.mapFrom(undefined)).toBe(unknown);
  });
});

describe("a listing that is being written", () => {
  const metadata = [
    { name: "extras", label: "Extras", type: "checkbox_group", options },
    { name: "brand", label: "Brand", type: "select", options },
  ];
  const answer = (data = {}) => ({
    ...form({ metadata }),
    data: {
      id: "7",
      price: "1234.5",
      price_type: 2,
      place: { id: "p1" },
      category,
      can_mail: null,
      can_escrow: true,
      status_details: {},
      is_approved: true,
      parcel_details: { weight: 5 },
      metadata: { extras: ["b", "d"], brand: "a" },
      ...data,
    },
  });

  it("is sent back as it came", () => {
    const product = SellProduct.fromJson(answer());
    expect(product).toMatchObject({
      price: "1.234,50",
      canMail: true,
      transactionType: { value: 2 },
    });
    expect(product.toMap()).toMatchObject({
      category: "110",
      price: 1234.5,
      price_type: 2,
      can_mail: true,
      can_escrow: true,
      parcel_details: { weight: "5" },
      extras: ["b", "d"],
      brand: "a",
    });
    const { price, transactionType } = SellProduct.fromJson(answer({ price: 3, price_type: "2" }));
    expect([price, transactionType?.value]).toEqual(["3,00", 1]);
  });

  it.each([
    [{ price: "cheap" }, "expected price"],
    [{ can_escrow: undefined }, '"can_mail" or "can_escrow" is missing'],
    [{ metadata: undefined }, '"metadata" is missing'],
  ])("can't be read with %j", (data, message) => {
    expect(() => SellProduct.fromJson(answer(data))).toThrow(message);
  });

  it.each([
    ["available_couriers", [{ ...courier("a"), metadata: { phones: [210] } }]],
    ["default_couriers", [{ ...courier("a"), metadata: { phones: [210] } }]],
    ["box_now_courier", { ...courier("a"), metadata: { phones: [210] } }],
  ])("never sends back half of what the server told in %s", (name, couriers) => {
    const { form_fields, ...rest } = answer();
    const odd = { ...rest, form_fields: { ...form_fields, [name]: couriers } };
    expect(() => SellProduct.fromJson(odd)).toThrow("metadata: Metadata: phones");
  });

  it("outlives the app as a draft, without a place that has no id", () => {
    const photo = new TokenImageDTO({
      image: { path: "a.jpg" } as never,
      taskId: "t1",
      token: "x",
    });
    const written = SellProduct.fromJson(answer()).copyWith({ title: "Car", images: [photo] });
    const store = (product: SellProduct) =>
      SellProduct.fromStorageJson(JSON.parse(JSON.stringify(product.toStorageJson())));
    const restored = store(written);
    expect(restored.toMap()).toEqual(written.toMap());
    expect(restored.images[0]).toMatchObject({ taskId: "t1", token: "x", isUploading: false });
    expect(
      store(written.copyWith({ location: written.location?.copyWith({ id: "" }) })).location,
    ).toBeUndefined();
    expect(store(SellProduct.empty).equals(SellProduct.empty)).toBe(true);
  });

  it("is worth a question before it is left, once there is something of it", () => {
    expect(SellProduct.empty.isDirty).toBe(false);
    expect(SellProduct.empty.copyWith({ title: "" }).isDirty).toBe(true);
  });

  it.each([
    ["", undefined],
    [undefined, undefined],
    ["0,99", 0.99],
  ])("sends the price %j as %j", (price, sent) => {
    expect(SellProduct.fromJson(answer()).copyWith({ price }).toMap().price).toBe(sent);
  });

  it("has no price once it is given away, whatever was typed before", () => {
    const product = SellProduct.fromJson(answer());
    const transactionType = product.transactionType?.copyWith({ allowAmount: false });
    expect(product.copyWith({ transactionType }).toMap().price).toBeUndefined();
  });

  it("isn't sent while it lacks what the server needs", () => {
    expect(() => SellProduct.empty.toMap()).toThrow(TypeError);
    expect(() => SellProduct.fromJson(answer()).copyWith({ price: "cheap" }).toMap()).toThrow(
      TypeError,
    );
  });
});

it("own listings are read as the server sends them", () => {
  const listing = {
    id: "1",
    title: "Car",
    image: "",
    price_details: { type: { name: "", label: "" } },
  };
  const active = { items: [listing], paginator: false, query: { keyword: false } };
  const page = ActiveUserProducts.fromJson({ ads_reindexing: true, active });
  expect(page).toMatchObject({ adsReindexing: true, docCount: undefined, paginator: undefined });
  const expiring = ExpiringListing.fromJson({ ...listing, expires_at: "soon", category });
  expect(expiring).toMatchObject({ listing: { title: "Car" }, expiresAt: undefined });
  expect(ProductSubmitResponse.fromJson({ success: true, ad: { id: "1" } })).toMatchObject({
    userConfirmed: true,
    isPublished: false,
  });
});
