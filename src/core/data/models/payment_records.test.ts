import { describe, expect, it } from "vitest";
import { BrowserConfig } from "./browser_config";
import { CheckoutCreateResult } from "./checkout";
import { CreatePaymentDetails } from "./payment";
import { CardDetails } from "./payment_method";
import { PaymentRequestCreate } from "./payment_request";
import { Wallet } from "./wallet";
import { WithdrawalForm } from "./withdrawals";

const person = { id: "7", name: "Maria" };
const wallet = { balance: 500 };
const courierCost = {
  slug: "speedy",
  shipping_cost: { original_cost: 300, final_cost: 250, campaign_type: "spring" },
  total_cost: 1750,
  total_cost_card_covered: 1250,
  total_cost_wallet_covered: 500,
};
const costs = { purchase_amount: 1500, service_fee: 0, wallet, couriers: [courierCost] };
const checkout = {
  seller: person,
  is_ready_to_buy: true,
  ad: {
    price_details: { type: { name: "fixed", label: "" } },
    seller: person,
    can_mail: true,
    place: { id: "1" },
    couriers: [],
  },
};

describe("the checkout", () => {
  it("has the same costs wherever the answer has them", () => {
    const nested = CheckoutCreateResult.fromJson({ ...checkout, costs });
    const flat = CheckoutCreateResult.fromJson({ ...checkout, ...costs });
    expect(flat.costs.equals(nested.costs)).toBe(true);
    expect(nested.costs.getCourierCost("speedy")).toMatchObject({ finalCost: 250 });
    expect(nested.costs.getTotalCostWithCourier("speedy")).toMatchObject({ finalCost: 1750 });
    expect(() => nested.costs.getCourierCost("elta-post")).toThrow(RangeError);
  });

  it.each([[[]], [{ phone: 6941234567 }]])("opens with the odd address %j", (address) => {
    const json = { ...checkout, costs, parcel_details: [], default_address: address };
    expect(CheckoutCreateResult.fromJson(json).defaultAddress).toBeUndefined();
  });

  it("without couriers delivers by the Greek post", () => {
    const { couriers: _, ...rest } = checkout.ad;
    const { ad, costs } = CheckoutCreateResult.fromJson({
      ...checkout,
      ad: rest,
      costs: {
        purchase_amount: 1500,
        service_fee: 0,
        wallet,
        shipping_cost: 300,
        total_cost: 1800,
      },
    });
    expect(ad.couriers.map(({ isEltaPost }) => isEltaPost)).toEqual([true]);
    expect(costs.getTotalCostWithCourier("elta-post").finalCost).toBe(1800);
  });
});

it("an order that nobody ships costs no shipping", () => {
  const { shippingCost } = CreatePaymentDetails.fromJson({
    ...courierCost,
    ...costs,
    shipping_cost: null,
  });
  expect(shippingCost.finalCost).toBe(0);
});

it("a browser's message becomes what the bank is sent", () => {
  const message = {
    screenWidth: 360,
    timeZoneOffset: -120,
    userAgent: "Browser",
    acceptHeader: "*/*",
  };
  expect(BrowserConfig.fromJson(JSON.stringify(message)).toJson()).toEqual({
    screen_width: 360,
    screen_height: null,
    color_depth: null,
    user_agent: "Browser",
    timezone_offset: -120,
    language: null,
    java_enabled: null,
    javascript_enabled: true,
    accept_header: "*/*",
  });
  expect(() => BrowserConfig.fromJson("Browser")).toThrow();
});

it.each([
  ["CB_VISA_MASTERCARD", "Visa / Mastercard"],
  ["MAESTRO", "MAESTRO"],
])("a saved card of the type %s shows as %s", (card_type, cardType) => {
  const card = CardDetails.fromJson({
    id: "1",
    expiration_date: "0927",
    alias: "4970…",
    card_type,
  });
  expect(card).toMatchObject({ cardType, expirationDate: "09/2027" });
});

describe("a payment request", () => {
  const courier = (slug: string, attributes?: object[]) => ({
    id: slug,
    name: slug,
    slug,
    is_integrated: false,
    shipping: attributes && {
      input_attributes: { shipping_cost: { calculation_method: "parcel_weight", attributes } },
      parcel_measurement_limits: {},
    },
  });
  const request = (couriers: object[], form_values = {}) =>
    PaymentRequestCreate.fromJson({
      form_values,
      form_fields: { couriers },
      item_bundle: {
        id: "b1",
        title: "Radio",
        items_count: 1,
        image: "radio.jpg",
        seller: person,
        featured_item: { id: "1", url: "" },
      },
      buyer: { ...person, last_seen_country: "CY" },
    });

  it("isn't made with a courier whose costs can't be read", () => {
    const courier = { id: "c", name: "Speedy", slug: "speedy", is_integrated: false };
    expect(() => request([{ ...courier, shipping: [] }])).toThrow(
      "shipping: Shipping: expected object",
    );
  });

  it("starts without measurements and with no least amount where the server has none", () => {
    const { formValues, buyer } = request([], { parcel_measurements: [] });
    expect(formValues).toMatchObject({
      parcelMeasurements: undefined,
      minPurchaseAmount: { finalCost: 0 },
    });
    expect(buyer.lastSeenCountry).toBe("cyprus");
  });

  it.each([
    [["cyprus-post", "bulgarian-post"], "bulgarian-post"],
    [["cyprus-post", "elta-post"], "elta-post"],
    [["speedy", "box-now"], undefined],
  ])("offered %j preselects %s", (slugs, expected) => {
    const { autoselectedCourier } = request(slugs.map((slug) => courier(slug))).formFields;
    expect(autoselectedCourier?.slug).toBe(expected);
  });

  it("knows the weights of each courier", () => {
    const weight = { name: "weight", options: [{ value: 2, label: "2 kg", cost: 300 }] };
    const { formFields } = request([courier("speedy"), courier("elta-post", [weight])]);
    expect(formFields.weightOptions("elta-post")?.getOptionByValue(2)?.cost.finalCost).toBe(300);
    expect(formFields.weightOptions("speedy")).toBeUndefined();
    expect(formFields.weightOptions("box-now")).toBeUndefined();
  });
});

it.each([
  [{}, false],
  [{ withdrawal_in_progress: true }, true],
  [{ withdrawal_in_progress: true, batch_pay_out_in_progress: false }, false],
])("a wallet with %j pays out: %s", (more, expected) => {
  expect(Wallet.fromJson({ ...wallet, ...more }).withdrawalInProgress).toBe(expected);
});

it.each([
  [0, "0"],
  [0.015, "1.5"],
  [0.07, "7"],
  [0.24, "24"],
])("a fee of %f reads %s %%", (rate, expected) => {
  const amounts = ["max_amount", "min_amount", "total_amount", "net_amount", "total_fee"];
  const fees = ["fee_vat_amount", "fee_commission", "fee_fixed"];
  const form = WithdrawalForm.fromJson({
    ...Object.fromEntries([...amounts, ...fees].map((name) => [`withdrawal_${name}`, 0])),
    withdrawal_fee_commission_rate: rate,
    withdrawal_fee_vat_rate: rate,
  });
  expect(form.withdrawalFeeRateFormatted).toBe(expected);
  expect(form.withdrawalfeeVatRateFormatted).toBe(expected);
});
