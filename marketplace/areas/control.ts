import type { FastifyInstance } from "fastify";
import { fieldsOf, found } from "../http/input.ts";
import { notFound } from "../http/refusal.ts";
import type { Span } from "../world/clock.ts";
import { moveOrder } from "../world/orders.ts";
import type { PaymentProfile } from "../world/payment_profiles.ts";
import { endPayout } from "../world/wallets.ts";
import type { Push } from "../world/world.ts";

/** What tests may do to the world as a whole. */
export async function control(server: FastifyInstance) {
  server.post("/_control/reset", async () => {
    server.world.reset();
    return { success: true };
  });

  server.post("/_control/minimum-version", async (request) => {
    const { version } = fieldsOf(request);
    server.world.minimumVersion = version ?? "1.0.0";
    return { success: true };
  });

  /** The e-mails and SMS that were sent, the last one first. */
  server.get("/_control/letters", async () => ({ letters: server.world.letters }));

  /** Members of the remote configuration, which replace the usual ones. */
  server.post("/_control/configuration", async (request) => {
    Object.assign(server.world.configuration, request.body);
    return { success: true };
  });

  /** {email, change}: "change" has members of a person; dates are ISO texts. */
  server.post("/_control/person", async (request) => {
    const { email, change } = request.body as { email: string; change: Record<string, unknown> };
    const person = server.world.people.withEmail(email);
    if (!person) throw notFound();
    const dates = ["blockedUntil", "vacationUntil"];
    for (const [name, value] of Object.entries(change)) {
      const isDate = dates.includes(name) && typeof value === "string";
      Object.assign(person, { [name]: isDate ? new Date(value) : (value ?? undefined) });
    }
    return { success: true };
  });

  /** {email, title, body, data}: a push notification to all devices of a person. */
  server.post("/_control/push", async (request) => {
    const { email, ...push } = request.body as { email: string } & Push;
    const person = server.world.people.withEmail(email);
    if (!person) throw notFound();
    server.world.push(person, push);
    return { devices: person.pushTokens.size };
  });

  /** {days, hours, minutes, seconds}: time passes, and all happens that is due by then. */
  server.post("/_control/clock", async (request) => {
    server.world.clock.turn(request.body as Span);
    return { now: server.world.clock.now() };
  });

  /** {id, move}: what couriers, the payment provider or the staff do for an order. */
  server.post("/_control/order", async (request) => {
    const { id, move = "" } = fieldsOf(request);
    const order = found(server.world.orders, id);
    if (!moveOrder(server.world, order, move)) throw notFound();
    return { status: order.status };
  });

  /** {email, balance}: cents in somebody's wallet. */
  server.post("/_control/wallet", async (request) => {
    const { email, balance } = fieldsOf(request);
    const person = server.world.people.withEmail(email);
    if (!person) throw notFound();
    server.world.wallets.of(person).balance = Number(balance);
    return { success: true };
  });

  /** {email, change}: members of a payment profile, such as {"kycStatus": "refused"}. */
  server.post("/_control/payment-profile", async (request) => {
    const { email, change } = request.body as { email: string; change: Partial<PaymentProfile> };
    const person = server.world.people.withEmail(email);
    Object.assign(found(server.world.paymentProfiles, person?.id), change);
    return { success: true };
  });

  /** {id, hasWorked}: a payout reaches the bank, or comes back. */
  server.post("/_control/payout", async (request) => {
    const { id, hasWorked } = request.body as { id: string; hasWorked: boolean };
    endPayout(server.world, found(server.world.payouts, id), hasWorked);
    return { success: true };
  });

  /** {channel, event, data}: an event on a realtime channel. */
  server.post("/_control/realtime", async (request) => {
    const { channel, event, data } = request.body as {
      channel: string;
      event: string;
      data: unknown;
    };
    server.world.tell(channel, event, data);
    return { success: true };
  });
}
