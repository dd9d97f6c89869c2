import { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { path } from "@/packages/zarnel_api/path";
import { CardDetails, CardRegistrationRequestSettings } from "../models/payment_method";
import type { ApiParts } from "./api_parts";
import { gone, nothing, readableAt, whole } from "./read";

/** Nobody waits for the end of a registration. */
function ignoreRefusal(error: unknown) {
  if (!(error instanceof ApiResponseException)) throw error;
}

export const cardsApi = ({ client }: ApiParts) => ({
  getCardDetails: () => client.get("/payments/cards").then(readableAt("cards", CardDetails)),

  deleteCard: (cardId: string) =>
    client.delete(path`/payments/cards/${cardId}`).then(nothing, gone),

  registerCard: (rememberCard: boolean) =>
    client
      .post("/payments/cards/registration", { body: { remember_card: rememberCard } })
      .then(whole(CardRegistrationRequestSettings)),

  updateCardRegistration: (registrationId: string, cardId: string) =>
    client
      .put(path`/payments/cards/registration/${registrationId}`, { body: { cardId } })
      .then(nothing, ignoreRefusal),

  deleteCardRegistration: (registrationId: string) =>
    client
      .delete(path`/payments/cards/registration/${registrationId}`)
      .then(nothing, ignoreRefusal),
});
