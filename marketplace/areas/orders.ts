import type { FastifyInstance } from "fastify";
import { makeMove } from "../http/order_moves.ts";

/** Purchases with protected payment. */
export async function orders(server: FastifyInstance) {
  /** Every move that needs nothing but its name; one that needs more has an endpoint of its own. */
  server.post<{ Params: { id: string; "*": string } }>(
    "/api/payments/orders/:id/*",
    async (request) => {
      makeMove(request, request.params.id, request.params["*"]);
      return { success: true };
    },
  );
}
