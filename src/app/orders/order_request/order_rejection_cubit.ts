/*
 * Holds the form in which a seller rejects an order request, checks it and sends it. The view
 * changes the reason and the text through the update methods, then calls submitOrderRejection,
 * which either emits a validation error or starts the request. Progress, success and failure come
 * back as fields of the one state object.
 */
import { RequestCubit } from "@/core/containers/request_cubit";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { TextKey } from "@/packages/localization/localization";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { answersOnce } from "../order_answers";

/** The server's own words are also the keys of their texts. */
export const BINOrderRejectionReasons = [
  "item_already_sold",
  "item_cannot_be_shipped_as_parcel",
  "will_meet_buyer_in_person",
  "i_want_another_shipping_company",
  "other",
] as const satisfies readonly TextKey[];

export const MIPOrderRejectionReasons = [
  "item_already_sold",
  "item_cannot_be_shipped_as_parcel",
  "i_will_ship_the_item_as_parcel",
  "other",
] as const satisfies readonly TextKey[];

/**
 * The two lists share three reasons, so this union has six members. The type doesn't tie a reason
 * to the kind of order; the view does that by offering only the fitting list.
 */
export type OrderRejectionReason =
  (typeof BINOrderRejectionReasons)[number] | (typeof MIPOrderRejectionReasons)[number];

export class OrderRejectionState extends Value {
  /**
   * The listeners of the view act on these two fields without resetting them, so they are declared
   * as news and not as lasting values.
   */
  static override readonly toldOnce: News<OrderRejectionState> = ["submitted", "apiExceptionError"];

  readonly rejectionReason?: OrderRejectionReason;
  readonly freeText?: string;
  readonly validationError?: TextKey;
  readonly isSubmitting: boolean = false;
  readonly submitted?: boolean;
  readonly apiExceptionError?: ApiResponseException;

  /**
   * Only "other" needs a text, and a missing and an empty one count the same.
   */
  get isOtherRejectionReasonInvalid(): boolean {
    return this.rejectionReason === "other" && !this.freeText;
  }
}

export class OrderRejectionCubit extends RequestCubit<OrderRejectionState> {
  /**
   * Wrapped in a function because orderId and repository are first needed when a request is sent,
   * not while this field is being set up.
   */
  private readonly answerOnce = answersOnce(() => this.repository.fetchOrder(this.orderId));

  private readonly send = this.sends(
    () =>
      this.answerOnce(
        (order) => order.isOrderRequestRejected,
        () => {
          // Read when the request is made, not when the cubit is built. By then
          // submitOrderRejection has made sure that a reason is set.
          const { rejectionReason: reasonType, freeText: reasonDescription } = this.state;
          return this.repository.rejectOrderRequest(this.orderId, {
            reasonType,
            reasonDescription,
          });
        },
      ),
    {
      during: () => this.state.copyWith({ isSubmitting: true }),
      done: () => this.state.copyWith({ isSubmitting: false, submitted: true }),
      failed: (apiExceptionError) =>
        this.state.copyWith({ isSubmitting: false, apiExceptionError }),
    },
  );

  constructor(
    private readonly orderId: string,
    private readonly repository: Pick<Repository, "rejectOrderRequest" | "fetchOrder"> = locate(
      "repository",
    ),
  ) {
    super(new OrderRejectionState());
  }

  updateRejectionReason(rejectionReason: OrderRejectionReason): void {
    // The old error must go with each change. The view looks at validationError right after
    // submitting, and a leftover would look like a new refusal although the request is already on
    // its way.
    this.emit(this.state.copyWith({ rejectionReason, validationError: undefined }));
  }

  updateRejectionReasonFreeText(freeText: string): void {
    this.emit(this.state.copyWith({ freeText, validationError: undefined }));
  }

  /**
   * Both checks run before the first await, so a validation error is in the state by the time the
   * call returns its promise. The view relies on this. Choosing "other" without a text demands
   * "rejection_reason_free_text" and sends nothing.
   */
  submitOrderRejection = async (): Promise<void> => {
    const { rejectionReason, isOtherRejectionReasonInvalid } = this.state;
    const demand = (validationError: TextKey) =>
      this.emit(this.state.copyWith({ validationError }));
    if (!rejectionReason) demand("you_must_select_a_rejection_reason");
    else if (isOtherRejectionReasonInvalid) demand("rejection_reason_free_text");
    else await this.send();
  };
}
