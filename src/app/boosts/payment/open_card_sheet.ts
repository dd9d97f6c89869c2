/*
 * Opens the payment provider's drop-in sheet for one boost order and resolves with its result
 * code, which says nothing yet about whether the order counts as paid. The environment supplies
 * the address, keys and locale, and the order its id and amount.
 */
import type { BoostedAdsOrder } from "@/core/data/models/boosts";
import { countryCode } from "@/core/environment/country_option";
import { locate } from "@/core/locator";
import type { Json } from "@/packages/record/field";
import { noteTap } from "@/packages/zarnel_ui/last_tap";
import { openDropIn } from "@/platform/payment_drop_in";

/** Gives the result code of the payment provider's sheet. */
export async function openCardSheet(order: BoostedAdsOrder, paymentMethods: Json): Promise<string> {
  const { apiUrl, country, env, keys, locale } = locate("environment");
  // The token is awaited before the sheet opens. If it can't be had, the promise rejects here, no
  // sheet appears and noteTap isn't run.
  const token = await locate("repository").getToken();
  return openDropIn({
    paymentMethods: JSON.stringify(paymentMethods),
    additionalData: {},
    baseUrl: `${apiUrl}/boosts/orders/${encodeURIComponent(order.id)}/`,
    clientKey: keys.adyenClientKey,
    publicKey: keys.adyenPublicKey,
    amount: String(order.totalCost?.finalCost),
    countryCode: countryCode(country),
    languageLocale: locale,
    lineItem: { id: order.id, description: "Zarnel" },
    environment: env === "production" ? "LIVE_EUROPE" : "TEST",
    headers: { ...locate("headers"), Authorization: `Bearer ${token}` },
    shopperReference: order.id,
    merchantIdentifier: keys.applePayIdentifier,
  }).finally(noteTap); // Nobody has told of the taps in the sheet.
}
