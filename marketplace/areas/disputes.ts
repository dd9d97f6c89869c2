import type { FastifyInstance } from "fastify";
import { addressOf } from "../http/addresses.ts";
import type { WithId } from "../http/input.ts";
import { reasonOf } from "../http/messages.ts";
import { makeMove, movableOrder } from "../http/order_moves.ts";
import { ownOrder } from "../http/own.ts";
import { notFound } from "../http/refusal.ts";
import { showTranslations } from "../views/translations.ts";
import { translationFor } from "../world/writing.ts";

const path = "/api/payments/orders/:id";

export async function disputes(server: FastifyInstance) {
  server.post<WithId>(`${path}/shipment/reject`, async (request) => {
    const { id } = request.params;
    movableOrder(request, id, "shipment/reject").refundRequest = { message: reasonOf(request) };
    return makeMove(request, id, "shipment/reject");
  });

  server.get<WithId>(`${path}/refund-request`, async (request) => {
    const { refundRequest } = ownOrder(request, request.params.id);
    if (!refundRequest) throw notFound();
    const { message, response } = refundRequest;
    const isForeign = [message, response].some(
      (text) => text && translationFor(request.lang, text),
    );
    return {
      refund_request: {
        message: message.text,
        response_message: response?.text ?? null,
        translatable: isForeign,
      },
    };
  });

  server.get<WithId>(`${path}/refund-request/translate`, async (request) => {
    const { message, response } = ownOrder(request, request.params.id).refundRequest ?? {};
    return showTranslations(request, { message, response_message: response });
  });

  server.post<WithId>(`${path}/refund-request/approve`, async (request) => {
    const { id } = request.params;
    const order = movableOrder(request, id, "refund-request/approve");
    order.returnAddress = addressOf(request);
    const hasMessage = Boolean((request.body as { message?: string }).message?.trim());
    if (hasMessage && order.refundRequest) order.refundRequest.response = reasonOf(request);
    return makeMove(request, id, "refund-request/approve");
  });

  server.post<WithId>(`${path}/refund-request/reject`, async (request) => {
    const { id } = request.params;
    const { refundRequest } = movableOrder(request, id, "refund-request/reject");
    const response = reasonOf(request);
    if (refundRequest) refundRequest.response = response;
    return makeMove(request, id, "refund-request/reject");
  });

  for (const move of ["return/dispute", "meeting-dispute"]) {
    server.post<WithId>(`${path}/${move}`, async (request) => {
      movableOrder(request, request.params.id, move);
      reasonOf(request);
      return makeMove(request, request.params.id, move);
    });
  }
}
