import { text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { person } from "./default_address";

const postal = {
  line1: text().key("line_1").opt(),
  line2: text().key("line_2").opt(),
  postalCode: text().opt(),
  city: text().opt(),
  country: text().opt(),
  phone: text().opt(),
};

type Lines = Partial<Record<"line1" | "line2" | "postalCode" | "city" | "country", string>>;

const inOneLine = ({ line1, line2, postalCode, city, country }: Lines) =>
  [line1, line2, postalCode, city, country].filter((part) => part !== undefined).join(", ");

export class DeliveryAddress extends record({
  ...postal,
  ...person,
  courierService: text().opt(),
  /** The address of the locker or office that the buyer chose. */
  deliveryPointAddress: text().opt(),
  /** The address of the office where the seller leaves the parcel. */
  dropoffPointAddress: text().opt(),
  email: text().opt(),
}) {
  get formatted(): string {
    return inOneLine(this);
  }

  get fullName(): string | undefined {
    const { firstName, lastName } = this;
    return firstName === undefined || lastName === undefined
      ? undefined
      : `${firstName} ${lastName}`;
  }
}

export class ReturnAddress extends record({ ...postal, ...person, email: text().opt() }) {
  get formatted(): string {
    return inOneLine(this);
  }

  get fullName(): string {
    return [this.firstName, this.lastName].filter((name) => name !== undefined).join(" ");
  }
}

/** An address as a list of orders carries it. */
export class PhysicalAddress extends record(postal) {}
