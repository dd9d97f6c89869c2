import { lookup } from "@/packages/localization/localization";
import type { FormErrors } from "../paying/paying_state";
import { goesByWeight } from "./delivery_options";
import type { PaymentRequestCreateState } from "./payment_request_create_state";

/** Only the first error is given, which keeps the request from being sent. */
export function paymentRequestErrors(state: PaymentRequestCreateState): FormErrors {
  const { itemAmount, deliveryMethod, courier, weight, shipmentAmount } = state;
  const lowest = state.paymentRequestCreate?.formValues.minPurchaseAmount;
  if (!itemAmount) return { purchase_amount: "required" };
  if (lowest && itemAmount.finalCost < lowest.finalCost) {
    return { purchase_amount: lookup("min_amount", { args: [lowest.amountInEuroFormatted] }) };
  }
  if (!deliveryMethod) return { delivery_method: "required" };
  const noWeight = weight === undefined && {
    weight: lookup("required", { args: [lookup("parcel_weight")] }),
  };
  if (deliveryMethod === "speedy" || deliveryMethod === "genikiTaxydromiki") return { ...noWeight };
  if (deliveryMethod === "manualShipment" && !shipmentAmount) {
    return { ...(courier && goesByWeight(courier) && noWeight), shipping_cost: "required" };
  }
  return {};
}
