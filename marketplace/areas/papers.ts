/*
 * Shows a paper of an order as a simple page, and answers any address below /couriers/ with one
 * short text. Papers are reached by signed links, such as those that orders.ts hands out, and the
 * signature takes the place of signing in: the handler never asks who the caller is.
 */
import type { FastifyInstance } from "fastify";
import { euros } from "../http/amounts.ts";
import { found } from "../http/input.ts";
import { inLanguage, type Text } from "../http/language.ts";
import { notFound } from "../http/refusal.ts";
import { checkSignature } from "../http/signed_links.ts";
import { escaped, sendPage } from "../views/page.ts";
import { creditOf, totalOf } from "../world/orders.ts";

const titles: Record<string, Text> = {
  receipt: { en: "Receipt", el: "Απόδειξη", bg: "Разписка" },
  "refund-receipt": { en: "Proof of refund", el: "Απόδειξη επιστροφής", bg: "Разписка за връщане" },
  voucher: { en: "Shipping label", el: "Συνοδευτικό αποστολής", bg: "Товарителница" },
};

/** Some of these can be printed of an order, others are the couriers' own pages. */
export async function papers(server: FastifyInstance) {
  server.get<{ Params: { id: string; paper: string } }>(
    "/papers/:id/:paper",
    async (request, reply) => {
      // Comes before the lookups, so a link with a wrong signature is refused in the same way
      // whether or not its order exists.
      checkSignature(request);
      const { id, paper } = request.params;
      const title = titles[paper];
      // The keys of titles are the list of papers that exist; any other name is not found.
      if (!title) throw notFound();
      const order = found(server.world.orders, id);
      const { deliveryAddress: to, parcel } = order;
      // A label shows the tracking number, the name and where to deliver: the pickup point's
      // address if there is one, otherwise the buyer's own. The receipt shows what the seller is
      // credited, the proof of refund the order's total.
      const lines =
        paper === "voucher"
          ? [
              parcel?.trackingNumber,
              to && `${to.firstName} ${to.lastName}`,
              to?.point?.address ?? (to && `${to.line1}, ${to.postalCode} ${to.city}`),
            ]
          : [euros(paper === "receipt" ? creditOf(order) : totalOf(order))];
      // The first listing gives its title to the whole bundle. Missing lines, as on a label
      // without a parcel, become empty paragraphs below.
      const shown = [`№ ${id}`, order.bundle.listings[0].title.text, ...lines];
      const content = shown.map((line) => `<p>${escaped(line ?? "")}</p>`).join("");
      return sendPage(reply, String(inLanguage(title, request.lang)), content);
    },
  );

  // The first part of the path is the title: "post/track/1" gives "post".
  server.get<{ Params: { "*": string } }>("/couriers/*", async (request, reply) =>
    sendPage(
      reply,
      String(request.params["*"].split("/")[0]),
      `<p>${inLanguage(
        {
          en: "On the public site, this is the courier's page.",
          el: "Στο δημόσιο site, αυτή είναι η σελίδα της εταιρείας κούριερ.",
          bg: "На публичния сайт това е страницата на куриера.",
        },
        request.lang,
      )}</p>`,
    ),
  );
}
