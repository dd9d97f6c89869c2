/** What the end of the payment provider's sheet means; "unknown" has to be looked up. */
export type CardOutcome = "paid" | "failed" | "closed" | "unknown";

const outcomes: Readonly<Record<string, CardOutcome>> = {
  Authorised: "paid",
  Cancelled: "failed",
  Error: "failed",
  PAYMENT_ERROR: "failed",
  Refused: "failed",
  PAYMENT_CANCELLED: "closed",
  Pending: "unknown",
  Received: "unknown",
};

/** Only what is known to mean "paid" counts as paid. */
export const cardOutcome = (resultCode: string): CardOutcome =>
  (Object.hasOwn(outcomes, resultCode) && outcomes[resultCode]) || "failed";
