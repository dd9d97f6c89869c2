/*
 * Plays the bank's part in a payment: one page asks, and the form on it brings the answer. Both
 * routes find the payment by its token in world.confirmations and say that it is over if there is
 * none. The answer goes to confirm, which settles the payment, and the browser is sent back to
 * where it came from.
 */
import type { FastifyInstance, FastifyRequest } from "fastify";
import { euros } from "../http/amounts.ts";
import { acceptForms, fieldsOf } from "../http/input.ts";
import { inLanguage, type Text } from "../http/language.ts";
import { escaped, sendPage } from "../views/page.ts";
import { totalOf } from "../world/orders.ts";
import { confirm } from "../world/payments.ts";

// biome-ignore format: a line for each text
const texts = {
  title: { en: "Your bank", el: "Η τράπεζά σας", bg: "Вашата банка" },
  confirm: { en: "Confirm the payment", el: "Επιβεβαίωση πληρωμής", bg: "Потвърждавам плащането" },
  refuse: { en: "Refuse", el: "Απόρριψη", bg: "Отказвам" },
  wait: { en: "One moment, please…", el: "Μια στιγμή, παρακαλώ…", bg: "Един момент, моля…" },
  over: { en: "This payment isn't waiting any more.", el: "Αυτή η πληρωμή δεν εκκρεμεί πλέον.", bg: "Това плащане вече не чака." },
} satisfies Record<string, Text>;

interface Confirming {
  Params: { token: string };
}

/** The pages on which banks have payments confirmed. */
export async function banks(server: FastifyInstance) {
  acceptForms(server);
  const { world } = server;
  const say = ({ lang }: FastifyRequest, text: keyof typeof texts) =>
    String(inLanguage(texts[text], lang));

  server.get<Confirming>("/outside/bank/:token", async (request, reply) => {
    const confirmation = world.confirmations.get(request.params.token);
    if (!confirmation) return sendPage(reply, say(request, "title"), say(request, "over"));
    const { order } = confirmation;
    // The bank asks only for what the wallet doesn't cover: of 2400 with 400 from the wallet,
    // 2000.
    const amount = euros(totalOf(order) - order.paidFromWallet);
    return sendPage(
      reply,
      say(request, "title"),
      `<p>${escaped(order.bundle.listings[0].title.text)}: ${amount}</p>
<form method="post">
<button name="answer" value="confirm">${say(request, "confirm")}</button>
<button name="answer" value="refuse">${say(request, "refuse")}</button>
</form>`,
    );
  });

  server.post<Confirming>("/outside/bank/:token", async (request, reply) => {
    const { token } = request.params;
    const confirmation = world.confirmations.get(token);
    if (!confirmation) return sendPage(reply, say(request, "title"), say(request, "over"));
    // Such a payment stays undecided: the page says to wait, and confirm isn't called.
    if (!confirmation.leadsBack) {
      return sendPage(reply, say(request, "title"), say(request, "wait"));
    }
    // Any answer but "confirm", a missing one included, counts as a refusal.
    confirm(world, token, fieldsOf(request).answer === "confirm");
    // With 303 the browser follows by GET and doesn't send the form again.
    return reply.redirect(confirmation.returnAddress, 303);
  });
}
