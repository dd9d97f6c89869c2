import { priceFormatter } from "@/app/listings/price_text";

/** Writes euros as the marketplace does in a message. Without an amount it gives nothing. */
export const amountText = (euros = "") =>
  euros !== "" && Number.isFinite(Number(euros)) ? priceFormatter(Number(euros)) : "";
