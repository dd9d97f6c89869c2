import { addressErrors } from "@/app/delivery/address_errors";
import type { Courier } from "@/core/data/models/courier";
import type { FormErrors } from "../paying/paying_state";
import type { BuyItNowState } from "./buy_it_now_state";

/** Whoever meets the seller tells no more than a name. */
export function buyItNowErrors(state: BuyItNowState): FormErrors {
  const { shipmentDetails, isMeeting, selectedCourier } = state;
  if (isMeeting) return addressErrors(shipmentDetails, ["first_name", "last_name"]);
  return {
    ...addressErrors(shipmentDetails, ["first_name", "last_name", "phone"]),
    ...(selectedCourier && errorsOfDelivery(state, selectedCourier)),
  };
}

function errorsOfDelivery(state: BuyItNowState, courier: Courier): FormErrors {
  if (courier.isBoxNow) return state.selectedBox ? {} : { locker_details: "required" };
  if (courier.isSpeedy) {
    return state.selectedSpeedyOffice ? {} : { selected_speedy_office: "required" };
  }
  if (courier.isGenikiTaxydromiki) return {};
  const fields = ["address_line_1", "city", "postal_code", "country"] as const;
  return addressErrors(state.shipmentDetails, fields, { anyPostalCode: true });
}
