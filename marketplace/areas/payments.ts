import type { FastifyInstance, FastifyRequest } from "fastify";
import { addressOf, remember } from "../http/addresses.ts";
import { signedIn } from "../http/caller.ts";
import type { WithId } from "../http/input.ts";
import { tooLate } from "../http/order_moves.ts";
import { ownOrder } from "../http/own.ts";
import { meansOf, takePayment } from "../http/payments.ts";
import { forbidden } from "../http/refusal.ts";
import { showCosts } from "../views/costs.ts";
import { showPayment } from "../views/payment.ts";
import { type Order, totalOf } from "../world/orders.ts";

type Paying = FastifyRequest<WithId>;

/** Paying an order that exists: one that the seller asked for, or one whose payment failed. */
export async function payments(server: FastifyInstance) {
  const order = "/api/payments/orders/:id";

  server.get<WithId>(`${order}/payment/create`, async (request) =>
    showCosts(request, ownPurchase(request, "payment_requested")),
  );

  server.post<WithId>(`${order}/payment-request/accept`, async (request) => {
    const purchase = ownPurchase(request, "payment_requested");
    if (purchase.delivery === "SHIPMENT") {
      purchase.deliveryAddress = addressOf(request, purchase.courier);
      remember(signedIn(request), purchase.deliveryAddress);
    }
    return takePayment(request, purchase, meansOf(request, totalOf(purchase)));
  });

  server.get<WithId>(`${order}/payment-failed/create`, async (request) =>
    showCosts(request, ownPurchase(request, "payment_attempt_failed")),
  );

  server.post<WithId>(`${order}/payment-failed/retry`, async (request) => {
    const purchase = ownPurchase(request, "payment_attempt_failed");
    return takePayment(request, purchase, meansOf(request, totalOf(purchase)));
  });

  server.get<WithId>(`${order}/payment/determine-result`, async (request) =>
    showPayment(request, ownPurchase(request)),
  );
}

/** Only the buyer pays, and only once: in any other status the order is left alone. */
function ownPurchase(request: Paying, status?: string): Order {
  const order = ownOrder(request, request.params.id);
  if (order.buyer !== signedIn(request)) throw forbidden();
  if (status && order.status !== status) throw tooLate();
  return order;
}
