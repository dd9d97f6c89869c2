import { Validator } from "@/app/common/validator";
import type { ShipmentDetails } from "@/core/data/models/shipment_details";
import { isValid } from "@/packages/phone_number/numbering_plans";
import type { FormErrors } from "../paying/paying_state";
import type { AcceptPaymentState } from "./accept_payment_state";

/** What keeps the buyer at a step, by field. */
export function errorsOfStep({ step, ...state }: AcceptPaymentState): FormErrors {
  if (step === "shippingDetails") return errorsOfAddress(state.shipmentDetails);
  const { courier } = state.order;
  const isPointMissing =
    (courier?.isBoxNow && !state.selectedBox) || (courier?.isSpeedy && !state.selectedOffice);
  return step === "courierServiceSelection" && isPointMissing
    ? { courier_services: "required" }
    : {};
}

function errorsOfAddress(details: ShipmentDetails): FormErrors {
  const { addressLine1, city, postalCode, country, firstName, lastName, phone } = details;
  const wrongPhone = isValid(phone) ? undefined : "invalid_phone";
  const errors = {
    address_line_1: addressLine1 ? undefined : "required",
    city: city ? undefined : "required",
    postal_code: Validator.validateZipCode(postalCode),
    country: country ? undefined : "required",
    name: errorOfName(firstName),
    surname: errorOfName(lastName),
    phone: phone.nationalNumber ? wrongPhone : "required",
  };
  return Object.fromEntries(
    Object.entries(errors).filter((entry): entry is [string, string] => entry[1] !== undefined),
  );
}

/** One that was typed and removed again is too short; one that was never given is missing. */
function errorOfName(name: string | undefined): string | undefined {
  if (name === undefined) return "required";
  return name.length < 2 ? "requires_at_least_two_chars" : undefined;
}
