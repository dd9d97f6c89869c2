import { Order } from "@/core/data/models/order";

const hour = 60 * 60 * 1000;
const inHours = (hours: number) => new Date(Date.now() + hours * hour).toISOString();

const person = (id: string, name: string) => ({
  id,
  name,
  reviews: { rating: "4,8", count: 12 },
});

const courier = { id: "1", name: "BOX NOW", slug: "box-now", is_integrated: true };
const parcel = {
  tracking_number: "4839201745",
  courier_tracking_url: "https://courier.example/4839201745",
  has_started: false,
};

/** An order from Maria to Nikos, for the gallery and for tests. `given` has members of the API's JSON. */
export function sampleOrder(status: string, history: readonly string[] = [], given: object = {}) {
  return Order.fromJson({
    id: "1000042",
    url: "",
    status,
    status_history: Object.fromEntries(history.map((each) => [each, true])),
    delivery_method: "SHIPMENT",
    is_active: true,
    created_at: inHours(-50),
    expires_at: inHours(50),
    refunded_at: inHours(-1),
    expiration_durations: {
      days: { shipment_request: 5, shipment_approval: 2, return_shipment_approval: 2 },
      minutes: { ongoing_meeting: 15 },
    },
    seller: person("1", "Μαρία Παπαδοπούλου"),
    buyer: person("2", "Νίκος Γεωργίου"),
    purchase_amount: 12000,
    shipping_cost: 300,
    service_fee: 450,
    total_cost: 12750,
    seller_credited_amount: 12000,
    courier,
    return_courier: courier,
    shipment_parcel: parcel,
    return_parcel: parcel,
    has_receipt: true,
    channel: { type: "private", name: "order.1000042" },
    item_bundle: {
      id: "1",
      title: "Ποδήλατο πόλης",
      items_count: 1,
      image: "",
      seller: person("1", "Μαρία Παπαδοπούλου"),
      featured_item: { id: "1", url: "" },
    },
    ...given,
  });
}
