import { priceFormatter } from "@/app/listings/price_text";

/** Euros as the marketplace writes them in a message; nothing where it names none. */
export const amountText = (euros = "") =>
  euros !== "" && Number.isFinite(Number(euros)) ? priceFormatter(Number(euros)) : "";
