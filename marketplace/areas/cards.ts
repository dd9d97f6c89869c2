/*
 * Lists and deletes a person's saved cards and registers new ones. A registration is stored by the
 * POST, whose answer says where the card data goes and with which keys; the PUT then ends it,
 * provided that the caller names the card it holds, and the DELETE ends it without one. Both cards
 * and registrations live in the world and belong to one owner.
 */
import { randomUUID } from "node:crypto";
import type { FastifyInstance } from "fastify";
import { signedIn } from "../http/caller.ts";
import { fieldsOf, found, type WithId } from "../http/input.ts";
import { notFound } from "../http/refusal.ts";
import { newRegistration } from "../world/cards.ts";

export async function cards(server: FastifyInstance) {
  const { world } = server;

  server.get("/api/payments/cards", async (request) => {
    const person = signedIn(request);
    // Cards that weren't to be remembered can be in the same map, so the owner alone isn't enough
    // to select by.
    const own = [...world.cards.values()].filter((card) => card.owner === person && card.isSaved);
    return {
      cards: own.map(({ id, expires, alias }) => ({
        id,
        expiration_date: expires,
        alias,
        card_type: "CB_VISA_MASTERCARD",
      })),
    };
  });

  server.delete<WithId>("/api/payments/cards/:id", async (request) => {
    const card = found(world.cards, request.params.id);
    // Somebody else's card is answered with notFound, which doesn't admit that the id exists.
    if (card.owner !== signedIn(request)) throw notFound();
    world.cards.delete(card.id);
    return { success: true };
  });

  server.post("/api/payments/cards/registration", async (request) => {
    const { remember_card: isToBeSaved } = request.body as { remember_card?: boolean };
    // Only a real true saves the card; a missing member or the text "true" doesn't.
    const registration = newRegistration(signedIn(request), isToBeSaved === true);
    const id = randomUUID();
    world.cardRegistrations.set(id, registration);
    return {
      id,
      access_key: registration.accessKey,
      preregistration_data: registration.preregistrationData,
      card_registration_url: `${request.base}/outside/cards/data`,
    };
  });

  const registrations = "/api/payments/cards/registration/:id";

  server.put<WithId>(registrations, async (request) => {
    const { owner, card } = found(world.cardRegistrations, request.params.id);
    if (owner !== signedIn(request) || card?.id !== fieldsOf(request).cardId) throw notFound();
    // Only the registration goes, so its id works once. The card stays in world.cards.
    world.cardRegistrations.delete(request.params.id);
    return { success: true };
  });

  server.delete<WithId>(registrations, async (request) => {
    const { owner } = found(world.cardRegistrations, request.params.id);
    if (owner !== signedIn(request)) throw notFound();
    world.cardRegistrations.delete(request.params.id);
    return { success: true };
  });
}
