/*
 * Serves the signed-in person's orders, as a filtered list and one by one, with the chat and the
 * papers that belong to them. Routes for a single order look it up through ownOrder, apart from
 * the wildcard at the end, which passes the id and the rest of the path to makeMove. Fastify
 * prefers a more specific route to a wildcard, so the chat route is not swallowed by it.
 */
import type { FastifyInstance } from "fastify";
import { signedIn } from "../http/caller.ts";
import { queryOf, type WithId } from "../http/input.ts";
import { makeMove } from "../http/order_moves.ts";
import { ownOrder } from "../http/own.ts";
import { pageOf } from "../http/paging.ts";
import { notFound } from "../http/refusal.ts";
import { signedLink } from "../http/signed_links.ts";
import { showConversation } from "../views/conversation.ts";
import { showOrder, showOrderInList } from "../views/order.ts";
import { roleIn } from "../world/orders.ts";

const kinds = ["all", "sales", "purchases"];

export async function orders(server: FastifyInstance) {
  const { world } = server;

  server.get("/api/payments/orders", async (request) => {
    const person = signedIn(request);
    const { type = "all" } = queryOf(request);
    // "all" has no role here, so the filter below keeps every order. A value such as "gifts" does
    // the same, but then none of the types is marked as selected.
    const role = { sales: "seller", purchases: "buyer" }[type];
    const own = world.orders.of(person).filter((order) => !role || roleIn(order, person) === role);
    // Paging comes after the filter, so pages are cut from the orders of the chosen kind.
    const { items, paginator } = pageOf(request, own);
    return {
      orders: items.map((order) => showOrderInList(request, order)),
      types: kinds.map((value) => ({ value, selected: value === type })),
      paginator,
    };
  });

  server.get<WithId>("/api/payments/orders/:id", async (request) => ({
    order: showOrder(request, ownOrder(request, request.params.id)),
  }));

  server.post<WithId>("/api/payments/orders/:id/chat", async (request) => {
    const { bundle, buyer } = ownOrder(request, request.params.id);
    // The buyer is taken from the order and not from the caller, so both sides reach the same
    // conversation; the caller decides just whose view of it is shown.
    const conversation = world.conversations.about(bundle, buyer);
    return { conversation: showConversation(request, conversation, signedIn(request)) };
  });

  // Maps each paper to the status ending it needs. The keys are also the last part of the signed
  // path, so they must match the titles in papers.ts.
  const papers = { receipt: "payment_released", "refund-receipt": "refund_issued" };
  for (const [paper, status] of Object.entries(papers)) {
    server.get<WithId>(`/api/payments/orders/:id/${paper}`, async (request) => {
      const order = ownOrder(request, request.params.id);
      // Comparing the ending lets "partial_refund_issued" pass for "refund_issued", so a partial
      // refund has its proof too.
      if (!order.status.endsWith(status)) throw notFound();
      return { signed_url: signedLink(request, `/papers/${order.id}/${paper}`) };
    });
  }

  /** Every move that needs nothing but its name; one that needs more has an endpoint of its own. */
  server.post<{ Params: { id: string; "*": string } }>(
    "/api/payments/orders/:id/*",
    async (request) => makeMove(request, request.params.id, request.params["*"]),
  );
}
