import { fetch } from "../http";
import { PlatformException } from "../platform_exception";
import { withTimeLimit } from "../time_limit";

export interface DropInOptions {
  /** The server got these ways to pay from the payment provider, as a JSON text. */
  paymentMethods: string;
  additionalData: Readonly<Record<string, string>>;
  /** Below this address the marketplace takes the payment. */
  baseUrl: string;
  clientKey: string;
  publicKey: string;
  /** In cents. */
  amount: string;
  countryCode: string;
  languageLocale: string;
  lineItem: { readonly id: string; readonly description: string };
  environment: "LIVE_EUROPE" | "TEST";
  /** Requests below `baseUrl` carry these. */
  headers: Readonly<Record<string, string>>;
  shopperReference: string;
  merchantIdentifier: string;
}

export const dropInMessage = (options: DropInOptions) => ({
  ...options,
  currency: "EUR",
  returnUrl: "zarnel://adyen/payment/details",
  showStorePaymentField: false,
});

const timeout = 12_000;

/** Tells the marketplace how far the buyer has come; the payment provider's answer comes back. */
export function postToMarketplace(
  { baseUrl, headers }: Pick<DropInOptions, "baseUrl" | "headers">,
  place: string,
  body: object,
): Promise<Readonly<Record<string, unknown>>> {
  return withTimeLimit(timeout, async (signal) => {
    const answer = await fetch(baseUrl + place, {
      method: "POST",
      headers: { ...headers, "content-type": "application/json" },
      body: JSON.stringify(body),
      signal,
    });
    if (!answer.ok) throw new PlatformException(String(answer.status));
    return JSON.parse(await answer.text());
  });
}
