import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { isKey } from "@/packages/localization/localization";
import { MangoException, MangoNetworkException } from "@/packages/mangopay_card/mango_exception";
import { type MangoCard, MangoPay, noAnswer } from "@/packages/mangopay_card/mango_pay";
import { failureOf } from "@/packages/zarnel_api/api_exception";

export type CardRegistry = Pick<
  Repository,
  "registerCard" | "updateCardRegistration" | "deleteCardRegistration"
>;

/**
 * Gives the id to pay with. The marketplace opens a registration and learns how it ended; the card itself
 * goes to the card provider alone.
 */
export async function registerCard(
  registry: CardRegistry,
  card: MangoCard,
  clientId: string | undefined,
  isRemembered: boolean,
): Promise<string> {
  const opened = await registry.registerCard(isRemembered);
  const { id, accessKey, preregistrationData, cardRegistrationUrl } = opened;
  try {
    if (!clientId || !id || !accessKey || !preregistrationData || !cardRegistrationUrl) {
      throw new Error("The registration of a card lacks something");
    }
    const settings = {
      baseURL: locate("environment").keys.mangoBaseUrl,
      clientId,
      cardPreregistrationId: id,
      cardRegistrationURL: cardRegistrationUrl,
      preregistrationData,
      accessKey,
    };
    const { cardId } = await MangoPay.registerCard(settings, card);
    void registry.updateCardRegistration(id, cardId);
    return cardId;
  } catch (error) {
    if (id) void registry.deleteCardRegistration(id);
    throw error;
  }
}

/** The key or text that says why a card wasn't registered. The provider's own words are no key of ours. */
export function messageOf(error: unknown): string {
  if (error instanceof MangoNetworkException) return "no_network_error";
  if (!(error instanceof MangoException)) return failureOf(error).getError;
  const isUnderstood = error.code !== noAnswer && isKey(error.message);
  return isUnderstood ? error.message : "token_processing_error";
}

/** A refused card and a lost connection are everyday life. */
export const isExpected = (error: unknown) =>
  error instanceof MangoException || error instanceof MangoNetworkException;
