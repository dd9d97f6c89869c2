import { FormatException } from "@/packages/record/format_exception";
import { text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { path } from "@/packages/zarnel_api/path";
import { fetch } from "@/platform/http";
import { withTimeLimit } from "@/platform/time_limit";
import { CardRegistration } from "./card_registration";
import { CardValidator, CvvValidator, ExpirationDateValidator } from "./card_validators";
import { MangoException, MangoNetworkException } from "./mango_exception";

/** A card's data goes to this address, and these keys let it in once. */
export interface MangoSettings {
  readonly baseURL: string;
  readonly clientId: string;
  readonly cardPreregistrationId: string;
  readonly cardRegistrationURL: string;
  readonly preregistrationData: string;
  readonly accessKey: string;
}

export interface MangoCard {
  readonly cardNumber: string;
  /** The date is written "MMYY". */
  readonly expirationDate: string;
  readonly cvx: string;
}

/**
 * Registers cards with the card provider, past the marketplace. Nothing here is logged, and no error
 * repeats what was sent or answered.
 */
export const MangoPay = {
  async registerCard(settings: MangoSettings, card: MangoCard): Promise<CardRegistration> {
    const wrong =
      CardValidator.validate(card.cardNumber) ??
      CvvValidator.validate(card.cvx) ??
      ExpirationDateValidator.validate(card.expirationDate);
    if (wrong) throw wrong;
    return complete(settings, await tokenize(settings, card));
  },
};

/** The provider answers the card's data with a text that stands for it. */
async function tokenize(settings: MangoSettings, card: MangoCard): Promise<string> {
  const { status, body } = await send("POST", settings.cardRegistrationURL, {
    accessKeyRef: settings.accessKey,
    data: settings.preregistrationData,
    cardNumber: card.cardNumber,
    cardExpirationDate: card.expirationDate,
    cardCvx: card.cvx,
  });
  if (status >= 400) {
    const { code, message } = Refusal.fromJson(parse(body));
    throw new MangoException(code, message);
  }
  if (body === "") throw tokenError(noAnswer);
  if (body.startsWith("errorCode=")) throw tokenError(body.replaceAll("errorCode=", ""));
  return body;
}

class Refusal extends record({
  code: text().key("ResultCode"),
  message: text().key("ResultMessage"),
}) {}

const tokenError = (code: string) => new MangoException(code, "Token processing error");

/** The provider sends this code with a refusal without a word. */
export const noAnswer = "001599";

async function complete(settings: MangoSettings, data: string): Promise<CardRegistration> {
  const { baseURL, clientId, cardPreregistrationId: id } = settings;
  const place = path`/v2.01/${clientId}/CardRegistrations/${id}`;
  const answer = await send("PUT", baseURL + place, { RegistrationData: data, Id: id });
  if (answer.status >= 400) throw new MangoException("101699", "CardRegistration error");
  const registration = CardRegistration.fromJson(parse(answer.body));
  if (registration.isSuccessful) return registration;
  throw new MangoException(registration.resultCode, registration.resultMessage);
}

const timeout = 12_000;

async function send(method: string, url: string, fields: Record<string, string>) {
  try {
    return await withTimeLimit(timeout, async (signal) => {
      const answer = await fetch(url, {
        method,
        headers: { "Content-Type": "application/x-www-form-urlencoded" },
        body: new URLSearchParams(fields).toString(),
        signal,
      });
      return { status: answer.status, body: await answer.text() };
    });
  } catch (error) {
    throw new MangoNetworkException(error);
  }
}

/** The parser's own error would quote the answer. */
function parse(body: string): unknown {
  try {
    return JSON.parse(body);
  } catch {
    throw new FormatException("The card provider's answer can't be read");
  }
}
