import { RequestCubit } from "@/core/containers/request_cubit";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class ReceiptState extends Value {}
export class ReceiptInitial extends ReceiptState {}
export class ReceiptLoadInProgress extends ReceiptState {}
export class ReceiptFetched extends ReceiptState {
  /** The address opens the receipt for a while. */
  constructor(readonly signedUrl: string) {
    super();
  }
}
export class ReceiptLoadFailure extends ReceiptState {
  constructor(readonly error: ApiResponseException) {
    super();
  }
}

export class ReceiptCubit extends RequestCubit<ReceiptState> {
  private readonly fetch = this.sends((request: () => Promise<string>) => request(), {
    during: () => new ReceiptLoadInProgress(),
    done: (signedUrl) => new ReceiptFetched(signedUrl),
    failed: (error) => new ReceiptLoadFailure(error),
  });

  constructor(
    private readonly orderId: string,
    private readonly repository: Pick<Repository, "getReceipt" | "getRefundReceipt"> = locate(
      "repository",
    ),
  ) {
    super(new ReceiptInitial());
  }

  getReceipt = () => this.fetch(() => this.repository.getReceipt(this.orderId));
  getRefundReceipt = () => this.fetch(() => this.repository.getRefundReceipt(this.orderId));
}
