/*
 * Registers a card in two steps, so that its number goes to the provider alone. The first takes
 * the number, checks it and answers with data that stands for the card; the second trades that
 * data for the card's id. Between them the card waits in its registration, and only the second
 * step puts it into world.cards, where payments look for it.
 */
import { randomUUID } from "node:crypto";
import type { FastifyInstance } from "fastify";
import { acceptForms, fieldsOf } from "../http/input.ts";
import { newCard } from "../world/cards.ts";

/** The card provider, who alone gets to see a card's number. */
export async function cardProvider(server: FastifyInstance) {
  acceptForms(server);
  const { world } = server;

  /** Answers plain text: data that stands for the card, or what is wrong with it. */
  server.post("/outside/cards/data", async (request, reply) => {
    const fields = fieldsOf(request);
    const { cardNumber = "", cardExpirationDate = "" } = fields;
    // Key and data must both belong to the same registration.
    const registration = [...world.cardRegistrations.values()].find(
      ({ accessKey, preregistrationData }) =>
        accessKey === fields.accessKeyRef && preregistrationData === fields.data,
    );
    if (!registration) {
      return reply.status(400).send({ ResultCode: "105299", ResultMessage: "Token not found" });
    }
    reply.type("text/plain");
    if (!/^\d{12,19}$/.test(cardNumber) || !hasCheckDigit(cardNumber)) return "errorCode=105202";
    // Month and year with two digits each: 0130 passes, 1330 doesn't. Whether the date is past
    // isn't looked at here.
    if (!/^(0[1-9]|1[0-2])\d\d$/.test(cardExpirationDate)) return "errorCode=105203";
    if (!/^\d{3,4}$/.test(fields.cardCvx ?? "")) return "errorCode=105204";
    const { owner, isToBeSaved } = registration;
    const card = newCard(owner, cardNumber, cardExpirationDate, isToBeSaved);
    // Returns before the registration is touched, so this card can't be finished in the second
    // step.
    if (card.behaviour === "isn't understood") return "";
    registration.card = card;
    registration.registrationData = `data=${randomUUID()}`;
    return registration.registrationData;
  });

  server.put<{ Params: { client: string; id: string } }>(
    "/outside/cards/v2.01/:client/CardRegistrations/:id",
    async (request, reply) => {
      const { id } = request.params;
      const registration = world.cardRegistrations.get(id);
      const { RegistrationData: data } = fieldsOf(request);
      // Fails if the first step hasn't left a card, or if the data isn't the latest it gave.
      if (!registration?.card || registration.registrationData !== data) {
        return reply.status(400).send({ ResultCode: "101699", ResultMessage: "Wrong data" });
      }
      const { card, owner, accessKey, preregistrationData } = registration;
      // A refused card is still answered with status 200; the refusal is in the body, without a
      // card id.
      const isRefused = card.behaviour === "can't be registered";
      if (!isRefused) world.cards.set(card.id, card);
      return {
        Id: id,
        Tag: null,
        CreationDate: Math.floor(world.clock.now().getTime() / 1000),
        UserId: owner.id,
        AccessKey: accessKey,
        PreregistrationData: preregistrationData,
        RegistrationData: data,
        CardId: isRefused ? "" : card.id,
        CardType: "CB_VISA_MASTERCARD",
        CardRegistrationURL: `${request.base}/outside/cards/data`,
        Status: isRefused ? "ERROR" : "VALIDATED",
        ResultCode: isRefused ? "105206" : "000000",
        ResultMessage: isRefused ? "The card was refused" : "Success",
        Currency: "EUR",
      };
    },
  );
}

/**
 * The Luhn check: from the right, every second digit is doubled, less 9 if that exceeds 9. So 59
 * gives 9 + (10 - 9) = 10, which passes.
 */
function hasCheckDigit(number: string): boolean {
  const digits = [...number].reverse().map(Number);
  const sum = digits.reduce((total, digit, place) => {
    const doubled = digit * 2;
    return total + (place % 2 === 0 ? digit : doubled > 9 ? doubled - 9 : doubled);
  }, 0);
  return sum % 10 === 0;
}
