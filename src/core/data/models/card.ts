import { custom, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

const cardTypes: Readonly<Record<string, string>> = { CB_VISA_MASTERCARD: "Visa / Mastercard" };

/** A card that the buyer saved. */
export class CardDetails extends record({
  id: text(),
  /** "0927" as "09/2027". */
  expirationDate: custom((value) => text().kind.read(value).replace(/^(..)/, "$1/20")),
  /** The number with most of its digits hidden. */
  alias: text(),
  /** As it is shown; a type without a name of ours keeps the server's. */
  cardType: custom((value) => {
    const type = text().kind.read(value);
    return cardTypes[type] ?? type;
  }),
}) {}

/** With this the card provider takes a new card, whose number only the provider sees. */
export class CardRegistrationRequestSettings extends record(
  {
    id: text().opt(),
    accessKey: text().opt(),
    preregistrationData: text().opt(),
    cardRegistrationUrl: text().opt(),
  },
  { equality: "identity" },
) {}
