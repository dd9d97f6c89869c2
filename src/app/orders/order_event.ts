import type { OrderStatus } from "@/core/data/models/order_status";
import { Value } from "@/packages/equality/value";
import type { Word } from "@/packages/record/word";

export abstract class OrderEvent extends Value {}
/** Asks the server how the order stands. Whoever changed it on the server adds this. */
export class RefreshOrder extends OrderEvent {}
/** The other person, a courier or the time has moved the order on. */
export class OrderStatusReceived extends OrderEvent {
  constructor(readonly status: Word<OrderStatus>) {
    super();
  }
}
export class UnbindFromPusherEvents extends OrderEvent {}
export class NavigateToConversationRequested extends OrderEvent {}
export class RejectPaymentRequest extends OrderEvent {}
export class CancelPaymentRequest extends OrderEvent {}
export class AcceptOrderRequest extends OrderEvent {}
export class ShipmentVoucherCanceled extends OrderEvent {}
