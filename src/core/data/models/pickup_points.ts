import { fail } from "@/packages/record/field";
import { custom, real, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { readableOnes } from "./readable";

const coordinateText = () =>
  custom(
    (value) => {
      const isNumber = typeof value === "string" && /^\s*[+-]?(\d+\.?\d*|\.\d+)\s*$/.test(value);
      return isNumber ? Number(value) : fail("decimal number as text", value);
    },
    (coordinate) => String(coordinate),
  );

/** The service of these lockers names its keys in camelCase. */
export class BoxNowBox extends record({
  id: text(),
  image: custom((value) => text().kind.read(value) || undefined).opt(),
  lat: coordinateText(),
  lng: coordinateText(),
  title: text(),
  name: text(),
  postalCode: text().key("postalCode"),
  note: text().or(""),
  addressLine1: text().key("addressLine1"),
  addressLine2: text().key("addressLine2"),
}) {
  get addressFormatted(): string {
    const { addressLine1, addressLine2, postalCode } = this;
    return [addressLine1, ...(addressLine2.trim() ? [addressLine2] : []), postalCode].join(", ");
  }
}

export class BoxNowBoxResult extends record({ boxes: readableOnes(() => BoxNowBox) }) {}

const office = { id: text(), name: text(), address: text(), lat: real(), lng: real() };

export class SpeedyOffice extends record(
  { ...office, postCode: text().opt() },
  { equality: ["id"] },
) {
  get addressFormatted(): string {
    return `${this.address} ${this.postCode ?? ""}`;
  }
}

export class SpeedyOfficesResult extends record({ offices: readableOnes(() => SpeedyOffice) }) {}

export class GenikiTaxydromikiOffice extends record(office) {}

export class GenikiTaxydromikiResult extends record({
  offices: readableOnes(() => GenikiTaxydromikiOffice),
}) {}
