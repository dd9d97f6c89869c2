/** The card provider refused a card. Its message is a key, or a text of the provider. */
export class MangoException extends Error {
  constructor(
    readonly code: string,
    message: string,
  ) {
    super(message);
  }
}

/** The provider couldn't be reached. */
export class MangoNetworkException extends Error {
  constructor(cause: unknown) {
    super("The card provider can't be reached", { cause });
  }
}

/** The card is wrong as it was typed; the message is a key. */
export class MangoValidationException extends MangoException {
  static readonly cardFormat = () =>
    new MangoValidationException("105202", "CARD_NUMBER_FORMAT_ERROR");
  static readonly expirationDateFormat = () =>
    new MangoValidationException("105203", "EXPIRY_DATE_FORMAT_ERROR");
  static readonly expirationDateInThePast = () =>
    new MangoValidationException("105203", "PAST_EXPIRY_DATE_ERROR");
  static readonly cvv = () => new MangoValidationException("105204", "CVV_FORMAT_ERROR");
}
