import { ApiResponseException, asResponseException } from "@/packages/zarnel_api/api_exception";
import { ApiFailure } from "@/packages/zarnel_api/api_failure";

/** Money may have been sent: no answer came, and nobody can tell yet. */
export class UndecidedPayment extends ApiResponseException {
  constructor(cause: unknown) {
    const failure = ApiFailure.fromMessage("money_may_have_been_sent");
    super(asResponseException(cause), failure, "unknown");
  }
}
