import { addressErrors } from "@/app/delivery/address_errors";
import type { DefaultAddress } from "@/core/data/models/default_address";
import { ShipmentDetails } from "@/core/data/models/shipment_details";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { TextKey } from "@/packages/localization/localization";
import type { Update } from "@/packages/record/record";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { OrderAnswerCubit } from "../order_answer_cubit";
import type { OrderBloc } from "../order_bloc";

/** The keys of texts by the names of their fields. */
type Errors = Readonly<Record<string, TextKey>>;

export class ReviewRefundRequestState extends Value {
  static override readonly toldOnce: News<ReviewRefundRequestState> = [
    "errors",
    "error",
    "refundRequestApproved",
    "refundRequestRejected",
  ];

  /** The first step shows the request, the second takes the answer. */
  readonly step: 0 | 1 = 0;
  /** Set when the seller is about to accept; otherwise the seller is about to decline. */
  readonly approvalPath: boolean = false;
  /** What the seller says to the request, as it was typed. */
  readonly message: string = "";
  readonly isLoading: boolean = false;
  /** The errors that the last attempt found. */
  readonly errors?: Errors;
  readonly error?: ApiResponseException;
  readonly refundRequestApproved?: boolean;
  readonly refundRequestRejected?: boolean;

  /** The buyer sends the thing back to this address. */
  constructor(readonly shipmentDetails: ShipmentDetails) {
    super();
  }
}

type Answers = Pick<
  Repository,
  "submitRefundRequestApproval" | "submitRefundRequestRejection" | "fetchOrder"
>;

export class ReviewRefundRequestCubit extends OrderAnswerCubit<ReviewRefundRequestState, Answers> {
  /** The address of the last attempt that may have been taken. */
  private sentDetails?: ShipmentDetails;

  private readonly answer = this.sends(
    () => (this.state.approvalPath ? this.approve() : this.reject()),
    {
      during: () => this.state.copyWith({ isLoading: true }),
      done: () => {
        const { approvalPath } = this.state;
        return this.state.copyWith({
          isLoading: false,
          refundRequestApproved: approvalPath,
          refundRequestRejected: !approvalPath,
        });
      },
      failed: (error) => this.state.copyWith({ isLoading: false, error }),
    },
  );

  constructor(
    order: OrderBloc,
    { address, country }: { address?: DefaultAddress; country: string },
    repository: Answers = locate("repository"),
  ) {
    const details = ShipmentDetails.fromDefaultAddress(address, country);
    super(new ReviewRefundRequestState(details), order, repository);
  }

  /** While the answer is on its way nothing changes: what becomes of it belongs to this step. */
  goToFirstStep(): void {
    if (this.state.isLoading) return;
    this.emit(this.state.copyWith({ step: 0, approvalPath: false }));
  }

  goToApprovalStep(): void {
    this.emit(this.state.copyWith({ step: 1, approvalPath: true, message: "" }));
  }

  goToRejectionStep(): void {
    this.emit(this.state.copyWith({ step: 1, approvalPath: false, message: "" }));
  }

  updateMessage(message: string): void {
    this.emit(this.state.copyWith({ message }));
  }

  readonly updateShipmentDetails: Update<typeof ShipmentDetails> = (changes) => {
    const shipmentDetails = this.state.shipmentDetails.copyWith(changes);
    this.emit(this.state.copyWith({ shipmentDetails }));
  };

  submit = async (): Promise<void> => {
    const errors = refundReviewErrors(this.state);
    this.emit(this.state.copyWith({ errors }));
    if (Object.keys(errors).length === 0) await this.answer();
  };

  private approve(): Promise<void> {
    const { shipmentDetails, message } = this.state;
    return this.answerOnce(
      (order) => order.isRefundRequestApproved && shipmentDetails.equals(this.sentDetails),
      (order) => {
        // Once approved, the address stays: the server refuses another one.
        if (!order?.isRefundRequestApproved) this.sentDetails = shipmentDetails;
        const { orderId } = this.order;
        return this.repository.submitRefundRequestApproval(orderId, shipmentDetails, message);
      },
    );
  }

  private reject(): Promise<void> {
    const { message } = this.state;
    return this.answerOnce(
      // A seller who never answers comes to a dispute as well.
      (order) => order.isRefundRequestDisputed && !order.isRefundRequestExpired,
      () => this.repository.submitRefundRequestRejection(this.order.orderId, message),
    );
  }
}

const returnAddressFields = [
  ...(["first_name", "last_name", "address_line_1"] as const),
  ...(["city", "postal_code", "country", "phone"] as const),
];

export function refundReviewErrors(state: ReviewRefundRequestState): Errors {
  const { approvalPath, message, shipmentDetails } = state;
  if (!approvalPath) return message ? {} : { rejection_reason: "required" };
  const differences = { anyPostalCode: true, anyPhone: true };
  return addressErrors(shipmentDetails, returnAddressFields, differences);
}
