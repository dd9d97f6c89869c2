import type { Observable } from "rxjs";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import type { OrderStatus } from "@/core/data/models/order_status";
import type { PusherChannel } from "@/core/data/models/pusher_channel";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import type { Pusher } from "@/core/realtime/pusher";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import type { TypeOf } from "@/packages/bloc/scope";
import { droppable, sequential } from "@/packages/bloc/transformers";
import type { Word } from "@/packages/record/word";
import { asResponseException, failureOf } from "@/packages/zarnel_api/api_exception";
import { nextTry } from "@/packages/zarnel_ui/feedback/next_try";
import { type LifecycleState, lifecycle } from "@/platform/lifecycle";
import { answersOnce, type IsTaken, type SendAnswer } from "./order_answers";
import {
  AcceptOrderRequest,
  CancelPaymentRequest,
  NavigateToConversationRequested,
  type OrderEvent,
  OrderStatusReceived,
  RefreshOrder,
  RejectPaymentRequest,
  ShipmentVoucherCanceled,
  UnbindFromPusherEvents,
} from "./order_event";
import {
  OrderFailure,
  OrderLoading,
  type OrderPreview,
  type OrderState,
  OrderSuccess,
} from "./order_state";

type Orders = Pick<
  Repository,
  | "fetchOrder"
  | "getOrdersChat"
  | "rejectPaymentRequest"
  | "cancelPaymentRequest"
  | "acceptOrderRequest"
  | "cancelShipmentVoucher"
>;

interface Surroundings {
  readonly repository?: Orders;
  readonly pusher?: Pusher;
  readonly appLifecycle?: Observable<LifecycleState>;
}

/** The answer to a request may come so much later than its event. */
const answerMs = 300;

/**
 * One order as the server has it. The page, its steps and the sheets and pages that they open all read
 * it here; whoever changes the order on the server adds `RefreshOrder`. One event runs after the other.
 */
export class OrderBloc extends Bloc<OrderEvent, OrderState> {
  private readonly repository: Orders;
  private readonly pusher: Pusher;
  private readonly answerOnce = answersOnce(() => this.repository.fetchOrder(this.orderId));
  private channel?: string;

  constructor(
    readonly orderId: string,
    user: AuthenticatedUser,
    preview?: OrderPreview,
    {
      repository = locate("repository"),
      pusher = locate("pusher"),
      appLifecycle = lifecycle,
    }: Surroundings = {},
  ) {
    super(new OrderLoading(user, preview), sequential);
    this.repository = repository;
    this.pusher = pusher;

    this.on(RefreshOrder, (_, emit) => this.refresh(emit));
    this.on(OrderStatusReceived, (event, emit) => this.receive(event, emit));
    this.on(UnbindFromPusherEvents, () => this.unbind());
    this.on(NavigateToConversationRequested, (_, emit) => this.openConversation(emit), droppable);
    this.onAnswer(
      RejectPaymentRequest,
      () => repository.rejectPaymentRequest(orderId),
      (order) => order.isPaymentRequestRejected,
      { paymentRequestRejected: true },
    );
    this.onAnswer(
      CancelPaymentRequest,
      () => repository.cancelPaymentRequest(orderId),
      (order) => order.isPaymentRequestCancelled,
      { paymentRequestCancelled: true },
    );
    this.onAnswer(
      AcceptOrderRequest,
      () => repository.acceptOrderRequest(orderId),
      (order) => order.isOrderRequestApproved,
    );
    this.onAnswer(
      ShipmentVoucherCanceled,
      () => repository.cancelShipmentVoucher(orderId),
      (order) => order.isShipmentCreationCancelled,
    );

    this.follow(appLifecycle, (state) => {
      if (state === "resumed") this.add(new RefreshOrder());
      if (state === "paused") this.add(new UnbindFromPusherEvents());
    });
    this.follow(nextTry, () => {
      if (this.state instanceof OrderFailure) this.add(new RefreshOrder());
    });
    this.add(new RefreshOrder());
  }

  override close(): void {
    this.unbind();
    super.close();
  }

  private async refresh(emit: Emit<OrderState>): Promise<void> {
    const { user, preview } = this.state;
    emit(new OrderLoading(user, preview));
    try {
      const order = await this.repository.fetchOrder(this.orderId);
      emit(new OrderSuccess(user, order));
      this.bind(order.channel);
    } catch (error) {
      this.fail(error, emit);
    }
  }

  /**
   * While a payment is on its way, its own pages tell the buyer how it goes. After a failure any news is
   * a reason to try again.
   */
  private async receive({ status }: OrderStatusReceived, emit: Emit<OrderState>): Promise<void> {
    const { state } = this;
    const isNews =
      state instanceof OrderSuccess
        ? status !== state.order.status &&
          !(state.isBuyer && state.order.isStatusPaymentRequestPending)
        : state instanceof OrderFailure;
    if (isNews) await this.refresh(emit);
  }

  /** Does what the person wants about a loaded order, and tells the page when it is done. */
  private onAnswer(
    type: TypeOf<OrderEvent>,
    send: SendAnswer,
    isTaken: IsTaken,
    outcome: Partial<Pick<OrderState, "paymentRequestCancelled" | "paymentRequestRejected">> = {},
  ): void {
    this.on(type, async (_, emit) => {
      const { state } = this;
      if (!(state instanceof OrderSuccess)) return;
      emit(new OrderLoading(state.user, state.order));
      try {
        await this.answerOnce(isTaken, send);
        emit(state.copyWith(outcome));
        await this.refresh(emit);
      } catch (error) {
        this.fail(error, emit);
      }
    });
  }

  private fail(error: unknown, emit: Emit<OrderState>): void {
    this.reportError(error);
    const { user, preview } = this.state;
    emit(new OrderFailure(user, preview, asResponseException(error)));
  }

  private async openConversation(emit: Emit<OrderState>): Promise<void> {
    const tell = (
      told: Partial<Pick<OrderState, "navigateToConversation" | "conversationFailure">>,
    ) => {
      emit(this.state.copyWith(told));
      emit(this.state.copyWith({}));
    };
    try {
      tell({ navigateToConversation: await this.repository.getOrdersChat(this.orderId) });
    } catch (error) {
      this.reportError(error);
      tell({ conversationFailure: failureOf(error) });
    }
  }

  private bind({ channel: name }: PusherChannel): void {
    if (this.isClosed) return;
    this.channel = name;
    const channel = this.pusher.subscribe(name, this);
    channel.bind("notify-escrow-order", (data) => {
      const status = (data as { orderStatus?: Word<OrderStatus> } | undefined)?.orderStatus;
      // Whoever moved the order on has the new state by then.
      if (typeof status === "string") {
        setTimeout(() => this.add(new OrderStatusReceived(status)), answerMs);
      }
    });
    // The order may have moved on before the channel was open, or while the connection was down.
    channel.bind("pusher:subscription_succeeded", () => void this.lookForNews());
  }

  private unbind(): void {
    if (this.channel) this.pusher.unsubscribe(this.channel, this);
    this.channel = undefined;
  }

  private async lookForNews(): Promise<void> {
    try {
      const { status } = await this.repository.fetchOrder(this.orderId);
      this.add(new OrderStatusReceived(status));
    } catch (error) {
      this.reportError(error);
    }
  }
}
