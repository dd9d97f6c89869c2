import { addressErrors } from "@/app/delivery/address_errors";
import type { FormErrors } from "../paying/paying_state";
import type { AcceptPaymentState } from "./accept_payment_state";

const addressFields = [
  ...(["address_line_1", "city", "postal_code", "country"] as const),
  ...(["name", "surname", "phone"] as const),
];

export function errorsOfStep({ step, ...state }: AcceptPaymentState): FormErrors {
  if (step === "shippingDetails") {
    return addressErrors(state.shipmentDetails, addressFields, { emptiedNameIsShort: true });
  }
  const { courier } = state.order;
  const isPointMissing =
    (courier?.isBoxNow && !state.selectedBox) || (courier?.isSpeedy && !state.selectedOffice);
  return step === "courierServiceSelection" && isPointMissing
    ? { courier_services: "required" }
    : {};
}
