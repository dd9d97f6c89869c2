import { Value } from "@/packages/equality/value";
import { custom, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

export type PaymentMethodType = "paypal" | "card" | "wallet" | "none";

/** What a buyer pays with. */
export class PaymentMethodDetails extends Value {
  static readonly none = new PaymentMethodDetails("none");
  static readonly wallet = new PaymentMethodDetails("wallet");
  static readonly paypal = new PaymentMethodDetails("paypal", "paypal");
  /** A card that is still being typed. */
  static readonly newCard = PaymentMethodDetails.card("new_card");

  constructor(
    readonly type: PaymentMethodType,
    readonly resourceId?: string,
  ) {
    super();
  }

  /** Without an id the buyer meant a card, but there is none to pay with. */
  static card(id?: string): PaymentMethodDetails {
    return new PaymentMethodDetails("card", id);
  }

  toMap() {
    return { name: this.type, resource_id: this.resourceId ?? null };
  }
}

/** "0827" as it is shown: "08/2027". */
const expirationDate = () => {
  const { kind } = text();
  return custom((value) => kind.read(value).replace(/^../, "$&/20"));
};

const cardTypes: Readonly<Record<string, string>> = { CB_VISA_MASTERCARD: "Visa / Mastercard" };

/** The card's kind in words; one that the app doesn't know keeps the name that it came with. */
const cardType = () => {
  const { kind } = text();
  return custom((value) => {
    const type = kind.read(value);
    return cardTypes[type] ?? type;
  });
};

/** A saved card. */
export class CardDetails extends record({
  id: text(),
  expirationDate: expirationDate(),
  /** The number with all but a few digits masked. */
  alias: text(),
  cardType: cardType(),
}) {}

/** With this the card provider takes one card's data. */
export class CardRegistrationRequestSettings extends record({
  id: text().opt(),
  accessKey: text().opt(),
  preregistrationData: text().opt(),
  cardRegistrationUrl: text().opt(),
}) {}
