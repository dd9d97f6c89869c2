/*
 * Describes the states of an order's page: loading, failed or loaded. They share the signed-in
 * user, an optional preview and a few one-time messages, and work out from the first two who is
 * buyer and who is seller.
 */
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import type { Conversation } from "@/core/data/models/conversation";
import type { Order } from "@/core/data/models/order";
import type { User } from "@/core/data/models/user";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import type { ApiFailure } from "@/packages/zarnel_api/api_failure";

/** What the page can show of an order before it is loaded. A list's entry has it too. */
export type OrderPreview = Pick<Order, "itemBundle" | "buyer" | "seller">;

export abstract class OrderState extends Value {
  static override readonly toldOnce: News<OrderState> = [
    "navigateToConversation",
    "conversationFailure",
    "paymentRequestCancelled",
    "paymentRequestRejected",
  ];

  readonly navigateToConversation?: Conversation;
  readonly conversationFailure?: ApiFailure;
  readonly paymentRequestCancelled?: boolean;
  readonly paymentRequestRejected?: boolean;

  constructor(
    readonly user: AuthenticatedUser,
    readonly preview?: OrderPreview,
  ) {
    super();
  }

  /**
   * Without a preview both this and isSeller compare undefined with the user's id, so neither role
   * applies.
   */
  get isBuyer(): boolean {
    return this.preview?.buyer.id === this.user.id;
  }

  get isSeller(): boolean {
    return this.preview?.seller.id === this.user.id;
  }

  /**
   * Anyone who isn't the buyer gets the buyer, so this is meaningful only for the two people of
   * the order. It is undefined without a preview.
   */
  get otherUser(): User | undefined {
    return this.isBuyer ? this.preview?.seller : this.preview?.buyer;
  }
}

export class OrderLoading extends OrderState {}

export class OrderFailure extends OrderState {
  constructor(
    user: AuthenticatedUser,
    preview: OrderPreview | undefined,
    readonly exception: ApiResponseException,
  ) {
    super(user, preview);
  }
}

/**
 * The order itself serves as the preview, since it has the same three fields. The inherited
 * getters therefore work unchanged.
 */
export class OrderSuccess extends OrderState {
  constructor(
    user: AuthenticatedUser,
    readonly order: Order,
  ) {
    super(user, order);
  }

  /**
   * Here the order is certain to exist, so the type no longer includes undefined.
   */
  override get otherUser(): User {
    return this.isBuyer ? this.order.seller : this.order.buyer;
  }
}
