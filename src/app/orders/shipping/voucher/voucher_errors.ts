import { Validator } from "@/app/common/validator";
import type { TextKey } from "@/packages/localization/localization";
import { isValid } from "@/packages/phone_number/numbering_plans";
import type { IntegratedShipmentState } from "./integrated_shipment_state";

/** The fields of the form. The texts of most have the same keys. */
export type VoucherField =
  | "drop_off_point"
  | "compartment_size"
  | "name"
  | "surname"
  | "address_line_1"
  | "city"
  | "postal_code"
  | "country"
  | "phone";

export type VoucherErrors = Partial<Record<VoucherField, TextKey>>;

/** What is missing or wrong. The seller is led to the first of these, which needn't be the first on the page. */
export function voucherErrors(state: IntegratedShipmentState): VoucherErrors {
  const { sender, issueVoucherCreateResults, selectedCompartmentSize } = state;
  const { compartmentSize } = issueVoucherCreateResults?.formFields ?? {};
  const errors: VoucherErrors = {};
  const postalCode = Validator.validateZipCode(sender.postalCode);
  if (!sender.addressLine1) errors.address_line_1 = "required";
  if (!sender.city) errors.city = "required";
  if (postalCode) errors.postal_code = postalCode;
  if (!sender.country) errors.country = "required";
  if (!sender.firstName) errors.name = "required";
  if (!sender.lastName) errors.surname = "required";
  if (sender.isFirstNameLessThan2Chars) errors.name = "requires_at_least_two_chars";
  if (sender.isLastNameLessThan2Chars) errors.surname = "requires_at_least_two_chars";
  if (!sender.phone.nationalNumber) errors.phone = "required";
  else if (!isValid(sender.phone)) errors.phone = "invalid_phone";
  if (compartmentSize?.required && !selectedCompartmentSize) errors.compartment_size = "required";
  if (state.isGtCourier && !state.selectedGtDropOffPoint) errors.drop_off_point = "required";
  return errors;
}
