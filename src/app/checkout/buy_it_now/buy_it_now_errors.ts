import type { Courier } from "@/core/data/models/courier";
import type { ShipmentDetails } from "@/core/data/models/shipment_details";
import { isValid } from "@/packages/phone_number/numbering_plans";
import type { FormErrors } from "../paying/paying_state";
import type { BuyItNowState } from "./buy_it_now_state";

const addressFields = {
  address_line_1: "addressLine1",
  city: "city",
  postal_code: "postalCode",
  country: "country",
} as const;

/** What is missing or wrong, by field. Who meets the seller tells no more than his name. */
export function buyItNowErrors(state: BuyItNowState): FormErrors {
  const { shipmentDetails, isMeeting, selectedCourier } = state;
  return {
    ...errorsOfNames(shipmentDetails),
    ...(!isMeeting && errorOfPhone(shipmentDetails)),
    ...(!isMeeting && selectedCourier && errorsOfDelivery(state, selectedCourier)),
  };
}

function errorsOfNames(details: ShipmentDetails | undefined): FormErrors {
  const errors: Record<string, string> = {};
  if (!details?.firstName) errors.first_name = "required";
  if (!details?.lastName) errors.last_name = "required";
  if (details?.isFirstNameLessThan2Chars) errors.first_name = "requires_at_least_two_chars";
  if (details?.isLastNameLessThan2Chars) errors.last_name = "requires_at_least_two_chars";
  return errors;
}

function errorOfPhone(details: ShipmentDetails | undefined): FormErrors {
  if (!details?.phone.nationalNumber) return { phone: "required" };
  return isValid(details.phone) ? {} : { phone: "invalid_phone" };
}

function errorsOfDelivery(state: BuyItNowState, courier: Courier): FormErrors {
  if (courier.isBoxNow) return state.selectedBox ? {} : { locker_details: "required" };
  if (courier.isSpeedy) {
    return state.selectedSpeedyOffice ? {} : { selected_speedy_office: "required" };
  }
  if (courier.isGenikiTaxydromiki) return {};
  const missing = Object.entries(addressFields).filter(
    ([, field]) => !state.shipmentDetails?.[field],
  );
  return Object.fromEntries(missing.map(([name]) => [name, "required"]));
}
