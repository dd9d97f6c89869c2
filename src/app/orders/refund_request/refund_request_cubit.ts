import { RequestCubit } from "@/core/containers/request_cubit";
import type { RefundRequest } from "@/core/data/models/refund_request";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiFailure } from "@/packages/zarnel_api/api_failure";

export abstract class RefundRequestState extends Value {}
export class RefundRequestLoading extends RefundRequestState {}
export class RefundRequestSuccess extends RefundRequestState {
  constructor(readonly refundRequest: RefundRequest) {
    super();
  }
}
export class RefundRequestFailure extends RefundRequestState {
  constructor(readonly failure: ApiFailure) {
    super();
  }
}

export class RefundRequestCubit extends RequestCubit<RefundRequestState> {
  readonly fetchRefundRequestDetails = this.loads(
    () => this.repository.getRefundRequest(this.orderId),
    {
      during: () => new RefundRequestLoading(),
      done: (refundRequest) => new RefundRequestSuccess(refundRequest),
      failed: ({ failure }) => new RefundRequestFailure(failure),
    },
  );

  constructor(
    private readonly orderId: string,
    private readonly repository: Pick<Repository, "getRefundRequest"> = locate("repository"),
  ) {
    super(new RefundRequestLoading());
    void this.fetchRefundRequestDetails();
  }
}
