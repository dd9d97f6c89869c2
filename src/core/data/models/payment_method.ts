import { Value } from "@/packages/equality/value";
import { custom, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

export type PaymentMethodType = "paypal" | "card" | "wallet" | "none";

/** What a buyer pays with. */
export class PaymentMethodDetails extends Value {
  static readonly none = new PaymentMethodDetails("none");
  static readonly wallet = new PaymentMethodDetails("wallet");
  static readonly paypal = new PaymentMethodDetails("paypal", "paypal");
  /** This card is still being typed. */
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

/** Shows "0827" as "08/2027". */
const expirationDate = () => {
  const { kind } = text();
  return custom((value) => kind.read(value).replace(/^../, "$&/20"));
};

const cardTypes: Readonly<Record<string, string>> = { CB_VISA_MASTERCARD: "Visa / Mastercard" };

/** A kind of card that the app doesn't know keeps the name that it came with. */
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
  /** All digits but a few are masked. */
  alias: text(),
  cardType: cardType(),
}) {}

export class CardRegistrationRequestSettings extends record({
  id: text().opt(),
  accessKey: text().opt(),
  preregistrationData: text().opt(),
  cardRegistrationUrl: text().opt(),
}) {}
