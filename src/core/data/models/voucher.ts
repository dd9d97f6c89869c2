import { bool, of } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { DefaultAddress } from "./default_address";
import { CompartmentSize, ParcelMeasurementLimits } from "./parcel";

/** The courier asks this of a parcel. */
export class FormFields extends record(
  {
    compartmentSize: of(() => CompartmentSize),
    parcelMeasurementLimits: of(() => ParcelMeasurementLimits),
  },
  { equality: "identity" },
) {}

/** This is known of the sender. */
export class FormValues extends record(
  { address: of(() => DefaultAddress) },
  { equality: "identity" },
) {}

/** The form with which a seller orders the courier's voucher. */
export class IssueVoucherCreate extends record(
  { formFields: of(() => FormFields), formValues: of(() => FormValues) },
  { equality: "identity" },
) {}

/** What a seller must do to hand the parcel over. */
export class ShippingInstructions extends record(
  {
    voucherPrintRequired: bool(),
    showBatteryWarning: bool(),
    parcelMeasurementLimits: of(() => ParcelMeasurementLimits),
  },
  { equality: "identity" },
) {}
