import { afterEach, describe, expect, it, vi } from "vitest";
import { formatDay } from "@/packages/record/date_time";
import { parseInOrder } from "@/packages/record/ordered_json";
import { AdImpressions } from "./ad_impressions";
import { DeliveryAddress } from "./address";
import { AdsQuery } from "./ads_query";
import { Category } from "./category";
import { Courier } from "./courier";
import { DefaultAddress } from "./default_address";
import { FavoriteListings } from "./favorite_listings";
import { CompartmentOption } from "./parcel";
import { BoxNowBox } from "./pickup_points";
import { Place } from "./place";
import { PriceDetails, PriceOption } from "./price_details";
import { Product } from "./product";
import { ReportOptions } from "./report_options";
import { ShipmentDetails } from "./shipment_details";

const product = (more: object = {}) =>
  Product.fromJson({
    id: "7",
    title: "Chair",
    description: "Oak",
    images: [],
    metadata: [],
    is_favorite: false,
    allow_translation: false,
    ...more,
  });

const money = { original_cost: 300, final_cost: 300 };
const orderCosts = (...slugs: string[]) => ({
  purchase_amount: money,
  service_fee: money,
  shipping_cost: money,
  total_cost: 900,
  delivery_to_country: "GR",
  couriers_costs: slugs.map((slug) => ({ slug, shipping_cost: money })),
});

describe("Product", () => {
  it.each([
    [{ buyable: false, is_buyable: true }, { buyable: false }],
    [{ buyable: null, is_buyable: true }, { buyable: true }],
    [
      { published_at: "soon", couriers: null },
      { publishedAt: undefined, couriers: [] },
    ],
    [{ can_mail: true }, { isSingleDeliveryOption: true, isMultipleShippingOptions: false }],
    [
      { can_mail: true, order_costs: orderCosts("speedy", "elta-post") },
      { isSingleDeliveryOption: false, isMultipleShippingOptions: true },
    ],
    [
      { order_costs: orderCosts("speedy", "elta-post") },
      { isSingleDeliveryOption: false, isMultipleShippingOptions: false },
    ],
  ])("reads %j", (json, expected) => {
    expect(product(json)).toMatchObject(expected);
  });

  const photo = { s: "s.jpg", m: "m.jpg", l: "l.jpg", xl: "xl.jpg" };
  const courier = { id: "c", name: "Speedy", slug: "speedy", is_integrated: true };
  const seller = { id: "7", name: "Maria" };

  it.each([
    [{ images: [{ ...photo, xl: null }, photo] }, { images: [photo] }],
    [{ images: [{}] }, { images: [] }],
    [{ metadata: [{ label: "Year", type: "simple", value: 2019 }] }, { hasMetadata: false }],
    [{ couriers: [{ ...courier, slug: null }, courier] }, { couriers: [{ slug: "speedy" }] }],
    [
      { couriers: [{ ...courier, metadata: [], shipping: [] }] },
      { couriers: [{ slug: "speedy" }] },
    ],
    [
      { stats: [], parcel_details: [] },
      { stats: undefined, parcelDetails: undefined },
    ],
    [{ place: { id: "p1", coords: [] } }, { place: { id: "p1", coords: { lat: 0, lng: 0 } } }],
    [{ seller: { ...seller, vacation_mode: [], reviews: [] } }, { seller }],
  ])("opens with the odd detail %j", (json, expected) => {
    expect(product(json)).toMatchObject(expected);
  });

  it("reads a single value or several of an attribute", () => {
    const { metadata } = product({
      metadata: [
        { label: "Brand", type: "simple", value: "Ikaros", values: 3 },
        { label: "Extras", type: "multi", value: "x", values: ["a", "b"] },
        { label: "New", type: "badge", value: "Yes" },
        { label: "Colour", type: "multi" },
      ],
    });
    expect(metadata).toMatchObject([
      { value: "Ikaros", values: undefined, type: "simple" },
      { value: undefined, values: ["a", "b"], type: "multi" },
      { values: ["Yes"], type: "multi" },
      { values: undefined, type: "multi" },
    ]);
  });

  it("only counts its offers, whatever they say", () => {
    const offers = [{ amount: "12.5" }, { amount: null }];
    expect(product({ bids: { offers } }).bids?.offers).toHaveLength(2);
  });
});

it.each([
  [{ has_shipment: true }, [true, true]],
  [{ has_shipment: true, allow_mail: false }, [true, false]],
  [{ allow_escrow: null }, [false, false]],
])("lets a category with %j ship", (json, [allowEscrow, allowMail]) => {
  const category = Category.fromJson({ id: "1", name: "Books", ...json });
  expect(category).toMatchObject({ allowEscrow, allowMail, isLeaf: true });
  expect(category.toJson()).not.toHaveProperty("categories");
});

it("names a place by its address, else by its label", () => {
  expect(Place.fromJson({ id: "1", label: "Volos" })).toMatchObject({ regionAddress: "Volos" });
  expect(Place.fromJson({ id: "1" })).toMatchObject({ regionAddress: "", coords: { lat: 0 } });
});

it.each([
  [1234.5, "€\u00A01.234,50"],
  [0, "€\u00A00,00"],
  [undefined, "Ask for the price"],
])("shows a price of %s as %s", (amount, expected) => {
  const type = { name: "any", label: "Ask for the price" };
  expect(PriceDetails.fromJson({ amount, type }).formatted).toBe(expected);
});

it("reads suggested offers in euros", () => {
  expect(PriceOption.fromJson({ amount: 12.5, subtitle: "-10%" }).amount.finalCost).toBe(1250);
});

describe("AdImpressions", () => {
  const dates = () =>
    [6, 5, 4, 3, 2, 1, 0].map((daysAgo) => {
      const day = new Date();
      day.setDate(day.getDate() - daysAgo);
      return formatDay(day);
    });

  it("has the last seven days, whatever the server knows", () => {
    const week = dates();
    const data = { total: 40, "2001-01-01": 9, [week[5] as string]: 3, [week[0] as string]: 4 };
    const impressions = AdImpressions.fromJson({ data, total: 16 });
    expect(Object.keys(impressions.perDay)).toEqual(week);
    expect(Object.values(impressions.perDay)).toEqual([4, 0, 0, 0, 0, 3, 0]);
    expect(impressions).toMatchObject({ total: 16, totalImpressions: 7 });
  });

  describe("when the clocks change", () => {
    afterEach(() => {
      vi.useRealTimers();
      vi.unstubAllEnvs();
    });

    it.each([
      ["2026-03-30T00:30+03:00", "2026-03-24"],
      ["2026-10-26T23:30+02:00", "2026-10-20"],
    ])("has each day once at %s", (now, first) => {
      vi.stubEnv("TZ", "Europe/Athens");
      vi.useFakeTimers({ now: new Date(now) });
      const days = Object.keys(AdImpressions.fromJson({ data: {} }).perDay);
      expect(days).toHaveLength(7);
      expect([days[0], days[6]]).toEqual([first, now.slice(0, 10)]);
    });
  });

  it("fails without its days", () => {
    expect(() => AdImpressions.fromJson({ total: 3 })).toThrow('"data" is missing');
  });
});

it("reads the reasons of a report in their order, numbers too", () => {
  const answer = parseInOrder(
    `{"reasons": {"options": [{"spam": "A {\\"1\\": b}", "20":"Sold", "3": "C"}]}}`,
  );
  expect(ReportOptions.fromJson(answer).options).toMatchObject([
    { reason: "spam", label: 'A {"1": b}' },
    { reason: "20", label: "Sold" },
    { reason: "3", label: "C" },
  ]);
  expect(() => ReportOptions.fromJson({ reasons: { options: [] } })).toThrow("expected object");
});

it.each([
  [{ estimated_count: 40, doc_count: 7 }, "40"],
  [{ estimated_count: "40+", doc_count: 7 }, "40+"],
  [{ doc_count: 7 }, "7"],
])("estimates the favourites of %j", (json, expected) => {
  const page = FavoriteListings.fromJson({ ...json, items: [], paginator: { current_page: 1 } });
  expect(page.estimatedCount).toBe(expected);
});

it("takes a keyword of false as none", () => {
  expect(AdsQuery.fromJson({ keyword: false }).keyword).toBeUndefined();
  expect(AdsQuery.fromJson({ keyword: "chair" }).keyword).toBe("chair");
});

it.each([
  ["box-now-bg", "box-now"],
  ["geniki-taxydromiki-cy", "geniki-taxydromiki"],
  ["speedy", "speedy"],
])("shows the courier %s with the logo %s", (slug, logo) => {
  const courier = Courier.fromJson({ id: "1", name: "C", slug, is_integrated: true });
  expect(courier.courierAssetSlug).toBe(logo);
  expect(courier.getWeightOptions()).toBeUndefined();
});

it("refuses unknown compartments", () => {
  expect(() => CompartmentOption.fromJson({ value: "XL", is_supported: true })).toThrow(
    "Wrong parcel size provided",
  );
});

describe("addresses", () => {
  it("take one line", () => {
    const address = new DeliveryAddress({ line1: "Ermou 5", postalCode: "10563", city: "Athens" });
    expect(address.formatted).toBe("Ermou 5, 10563, Athens");
    expect(address.fullName).toBeUndefined();
  });

  it("of lockers leave out a blank line and need coordinates as text", () => {
    const box = {
      id: "1",
      image: "",
      lat: "37.98",
      lng: "23.72",
      title: "Locker",
      name: "Locker",
      postalCode: "10563",
      addressLine1: "Ermou 5",
      addressLine2: " ",
    };
    expect(BoxNowBox.fromJson(box)).toMatchObject({
      lat: 37.98,
      image: undefined,
      note: "",
      addressFormatted: "Ermou 5, 10563",
    });
    expect(() => BoxNowBox.fromJson({ ...box, lat: 37.98 })).toThrow("lat");
  });

  it("start the shipping form, with an empty phone when the saved one is not whole", () => {
    const saved = { address_line_1: "Ermou 5", postal_code: "105 63", phone: "6912345678" };
    const withCountry = DefaultAddress.fromJson({ ...saved, phone_country: "CY" });
    expect(ShipmentDetails.fromDefaultAddress(withCountry, "GR").toJson()).toMatchObject({
      address_line_1: "Ermou 5",
      city: null,
      postal_code: "10563",
      country: "GR",
      phone: "6912345678",
      phone_country: "CY",
    });
    const without = ShipmentDetails.fromDefaultAddress(DefaultAddress.fromJson(saved), "GR");
    expect(without.phone).toMatchObject({ nationalNumber: "", isoCode: "GR" });
  });
});
