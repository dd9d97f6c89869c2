import { beforeEach, describe, expect, it, vi } from "vitest";
import { Courier } from "@/core/data/models/courier";
import { PaymentRequestCreate } from "@/core/data/models/payment_request";
import { PaymentRequestCreateCubit } from "./payment_request_create_cubit";

const weights = {
  shipping_cost: {
    calculation_method: "parcel_weight",
    attributes: [
      {
        name: "weight",
        options: [
          { label: "1 kg", value: 1, cost: 310 },
          { label: "5 kg", value: 5, cost: 450 },
        ],
      },
    ],
  },
};
const courier = (slug: string, isByWeight: boolean) => ({
  id: `${slug}-id`,
  name: slug,
  slug,
  is_integrated: slug !== "elta-post",
  shipping: {
    input_attributes: isByWeight
      ? weights
      : { shipping_cost: { calculation_method: "user_input" } },
    parcel_measurement_limits: {},
  },
});

const form = (weight: number | null) =>
  PaymentRequestCreate.fromJson({
    form_values: {
      parcel_measurements: weight === null ? [] : { weight },
      min_purchase_amount: 300,
      service_fee: 120,
    },
    form_fields: {
      couriers: ["box-now", "speedy", "new-and-integrated", "elta-post"].map((slug) =>
        courier(slug, slug === "speedy"),
      ),
    },
    item_bundle: {
      id: "b",
      title: "Kite",
      items_count: 1,
      image: "",
      seller: { id: "s", name: "Nikos" },
      featured_item: { id: "1", url: "" },
    },
    buyer: { id: "maria", name: "Maria", last_seen_country: "GR" },
  });

const server = { paymentRequestCreate: vi.fn(), submitPaymentRequest: vi.fn() };
const settle = () => new Promise((resolve) => setTimeout(resolve));

async function open(weight: number | null = 1) {
  server.paymentRequestCreate.mockResolvedValueOnce(form(weight));
  const cubit = new PaymentRequestCreateCubit("b", "maria", server);
  await settle();
  return cubit;
}

beforeEach(() => {
  vi.clearAllMocks();
  server.submitPaymentRequest.mockReturnValue(new Promise(() => {}));
});

describe("a payment request", () => {
  it.each([
    ["", undefined, { purchase_amount: "required" }],
    ["2,99", undefined, { purchase_amount: "The lowest price is €\u00A03,00" }],
    ["3", undefined, { delivery_method: "required" }],
    ["3", "speedy", { weight: "Parcel weight is required" }],
    ["3", "manualShipment", { shipping_cost: "required" }],
  ] as const)("of %s € by %s lacks something", async (price, option, errors) => {
    const cubit = await open(null);
    cubit.updatePrice(price);
    if (option) cubit.updateDeliveryMethod(option);
    await cubit.submitPaymentRequest();
    expect(cubit.state.errors).toEqual(errors);
    expect(server.submitPaymentRequest).not.toHaveBeenCalled();
  });

  it("by a courier of the seller's choice lacks the weight too where that tells the cost", async () => {
    const cubit = await open(null);
    cubit.updatePrice("3");
    cubit.updateCourier(Courier.fromJson(courier("cyprus-post", true)));
    await cubit.submitPaymentRequest();
    expect(Object.keys(cubit.state.errors ?? {})).toEqual(["weight", "shipping_cost"]);
  });

  it.each([
    ["1.234,56", "boxNow", 123_456, { delivery_method: "SHIPMENT", courier_id: "box-now-id" }],
    ["12,5", "meetInPerson", 1250, { delivery_method: "MEETING", shipping_cost: null }],
    ["12,5", "speedy", 1250, { courier_id: "speedy-id", weight: 1, shipping_cost: 310 }],
  ] as const)("of %s € by %s is sent once", async (price, option, total, body) => {
    const cubit = await open();
    cubit.updatePrice(price);
    cubit.updateDeliveryMethod(option);
    if (option === "speedy") {
      const [light, heavy] = cubit.state.courier?.getWeightOptions()?.options ?? [];
      if (heavy) cubit.updateWeight(heavy);
      expect(cubit.state.shipmentAmount?.finalCost).toBe(450);
      if (light) cubit.updateWeight(light);
    }
    void cubit.submitPaymentRequest();
    void cubit.submitPaymentRequest();
    expect(server.submitPaymentRequest).toHaveBeenCalledTimes(1);
    const [, sent] = server.submitPaymentRequest.mock.calls[0] ?? [];
    expect(sent.toJson()).toMatchObject({ purchase_amount: total, buyer_id: "maria", ...body });
    expect(cubit.state.totalAmount.finalCost).toBe(total);
  });

  it("adds only a shipping cost that the seller names, and takes it back with the courier", async () => {
    const cubit = await open();
    cubit.updatePrice("10");
    cubit.updateDeliveryMethod("manualShipment");
    expect(cubit.state.courier?.slug).toBe("elta-post");
    cubit.updateShipmentCost("4,20");
    expect(cubit.state.totalAmount.finalCost).toBe(1420);
    cubit.updateDeliveryMethod("manualShipment"); // chosen again
    cubit.updateCourier(Courier.fromJson(courier("elta-post", false)));
    expect(cubit.state.totalAmount.finalCost).toBe(1420);
    cubit.updateCourier(Courier.fromJson(courier("cyprus-post", true)));
    expect(cubit.state.shipmentCosts?.finalCost).toBe(310);
    cubit.updateCourier(Courier.fromJson(courier("elta-post", false)));
    expect(cubit.state.totalAmount.finalCost).toBe(1000);
    cubit.updateCourier(Courier.fromJson(courier("geniki-taxydromiki-gr", false)));
    expect(cubit.state.deliveryMethod).toBe("manualShipment");
  });
});
