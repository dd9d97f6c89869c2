import { lookup } from "@/packages/localization/localization";
import type { FormErrors } from "../paying/paying_state";
import type { PaymentRequestCreateState } from "./payment_request_create_state";

/** The first thing that keeps the request from being sent, by its field. */
export function findErrors(state: PaymentRequestCreateState): FormErrors {
  const { itemAmount, deliveryMethod, weight, shipmentAmount, paymentRequestCreate } = state;
  const lowest = paymentRequestCreate?.formValues.minPurchaseAmount;
  if (!itemAmount) return { purchase_amount: "required" };
  if (lowest && itemAmount.finalCost < lowest.finalCost) {
    return { purchase_amount: lookup("min_amount", { args: [lowest.amountInEuroFormatted] }) };
  }
  if (!deliveryMethod) return { delivery_method: "required" };
  const goesByWeight = deliveryMethod === "speedy" || deliveryMethod === "genikiTaxydromiki";
  if (goesByWeight && weight === undefined) {
    return { weight: lookup("required", { args: [lookup("parcel_weight")] }) };
  }
  if (deliveryMethod === "manualShipment" && !shipmentAmount) return { shipping_cost: "required" };
  return {};
}
