import { formatDay } from "@/packages/record/date_time";
import type { Json } from "@/packages/record/field";
import { bool, day, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { personName } from "./person_name";

/** Whether the payment provider has accepted the user's identity documents. */
export class KycStatus extends record({
  value: text(),
  /** The status in the server's own words. */
  label: text(),
  pendingValidation: bool(),
}) {
  get isValidated(): boolean {
    return this.value === "REGULAR";
  }
}

/** The tax details that European rules ask of sellers. */
export class Dac7 extends record(
  {
    required: bool(),
    isComplete: bool(),
    taxIdNumber: text().opt(),
    taxPrimaryAddress: text().opt(),
    taxPrimaryAddressCountry: text().opt(),
  },
  { equality: "identity" },
) {
  static readonly none = new Dac7({ required: false, isComplete: false });
}

/** What the payment provider has to know of a person who pays or is paid. Countries are two-letter codes. */
export class PaymentProfile extends record(
  {
    personType: text().opt(),
    firstName: personName().opt(),
    lastName: personName().opt(),
    birthday: day().opt().lenient(),
    nationality: text().opt(),
    countryOfResidence: text().opt(),
    addressLine1: text().key("address_line_1").opt(),
    addressLine2: text().key("address_line_2").opt(),
    city: text().opt(),
    postalCode: text().opt(),
    country: text().opt(),
    kycStatus: of(() => KycStatus).opt(),
    /** False while the provider knows no more than the name. */
    isComplete: bool(),
    dac7: of(() => Dac7),
  },
  {
    equality: [
      "personType",
      "firstName",
      "lastName",
      "birthday",
      "nationality",
      "countryOfResidence",
      "addressLine1",
      "addressLine2",
      "city",
      "postalCode",
      "country",
      "kycStatus",
      "dac7",
    ],
  },
) {
  static readonly empty = new PaymentProfile({
    personType: "",
    firstName: "",
    lastName: "",
    nationality: "GR",
    countryOfResidence: "GR",
    addressLine1: "",
    addressLine2: "",
    city: "",
    postalCode: "",
    country: "GR",
    isComplete: false,
    dac7: Dac7.none,
  });

  /** The body that completes a profile; the address is not part of it. */
  override toJson(): Json {
    return {
      person_type: this.personType ?? null,
      first_name: this.firstName ?? null,
      last_name: this.lastName ?? null,
      ...(this.birthday && { birthday: formatDay(this.birthday) }),
      nationality: this.nationality ?? null,
      country_of_residence: this.countryOfResidence ?? null,
      ...(this.kycStatus && { kyc_status: this.kycStatus.toJson() }),
    };
  }

  /** The body that begins a profile. */
  toJsonGuest(): Json {
    return { first_name: this.firstName ?? null, last_name: this.lastName ?? null };
  }

  get formattedBirthday(): string {
    return this.birthday ? formatDay(this.birthday).split("-").reverse().join("/") : "";
  }
}
