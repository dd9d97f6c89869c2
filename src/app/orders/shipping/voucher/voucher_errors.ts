import { addressErrors } from "@/app/delivery/address_errors";
import type { TextKey } from "@/packages/localization/localization";
import type { IntegratedShipmentState } from "./integrated_shipment_state";

const senderFields = [
  ...(["address_line_1", "city", "postal_code", "country"] as const),
  ...(["name", "surname", "phone"] as const),
];

/** The fields of the form. The texts of most have the same keys. */
export type VoucherField = (typeof senderFields)[number] | "compartment_size" | "drop_off_point";

export type VoucherErrors = Partial<Record<VoucherField, TextKey>>;

/** The seller is led to the first of these errors, which needn't be the first on the page. */
export function voucherErrors(state: IntegratedShipmentState): VoucherErrors {
  const { sender, issueVoucherCreateResults, selectedCompartmentSize } = state;
  const { compartmentSize } = issueVoucherCreateResults?.formFields ?? {};
  const errors: VoucherErrors = addressErrors(sender, senderFields);
  if (compartmentSize?.required && !selectedCompartmentSize) errors.compartment_size = "required";
  if (state.isGtCourier && !state.selectedGtDropOffPoint) errors.drop_off_point = "required";
  return errors;
}
