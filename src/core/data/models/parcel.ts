import { FormatException } from "@/packages/record/format_exception";
import { bool, custom, int, list, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { cents, MoneyAmount } from "./money_amount";

/** One value that a seller can choose for a measurement, such as "up to 2 kg". */
export class MeasurementOption extends record({
  label: text(),
  value: int(),
  warningMessage: text().or(""),
  allowEscrow: bool().or(true),
  cost: cents().or(() => MoneyAmount.zero),
}) {
  static readonly empty = new MeasurementOption({ value: 0, label: "-" });
}

/** A measurement of a parcel with the values to choose from. */
export class ParcelMeasurements extends record({
  label: text().opt(),
  name: text().opt(),
  options: list(of(() => MeasurementOption)).or([]),
}) {
  getOptionByValue(value: number | undefined): MeasurementOption | undefined {
    return this.options.find((option) => option.value === value);
  }
}

const measurements = {
  weight: int().opt(),
  height: int().opt(),
  width: int().opt(),
  length: int().opt(),
};

/** A payment request's form starts with these. */
export class Measurements extends record(measurements) {}

/** A courier takes no more than this. */
export class ParcelMeasurementLimits extends record(measurements, { equality: "identity" }) {
  get allFieldsNotEmpty(): boolean {
    return [this.weight, this.width, this.height, this.length].every(
      (limit) => limit !== undefined,
    );
  }
}

/** The seller said this about the parcel. */
export class ParcelDetails extends record({ ...measurements, isCrossBorder: bool().or(false) }) {}

const tracking = { trackingNumber: text().opt(), courierTrackingUrl: text().opt() };

export class Parcel extends record(tracking) {}

/** A parcel that was sent or came back, as its order has it. */
export class ShipmentParcel extends record({
  ...tracking,
  voucherUrl: text().opt(),
  hasStarted: bool(),
}) {}

const parcelSizes = ["small", "medium", "large"] as const;

export type ParcelSize = (typeof parcelSizes)[number];

export const parcelSize = () =>
  custom((value): ParcelSize => {
    const size = parcelSizes.find((each) => each === value);
    if (!size) throw new FormatException("Wrong parcel size provided");
    return size;
  });

export class CompartmentOption extends record(
  {
    value: parcelSize(),
    width: int().opt(),
    length: int().opt(),
    height: int().opt(),
    isSupported: bool(),
  },
  { equality: "identity" },
) {}

export class CompartmentSize extends record(
  { required: bool(), options: list(of(() => CompartmentOption)).or([]) },
  { equality: "identity" },
) {}
