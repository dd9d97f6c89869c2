import {
  type ApiResponseException,
  InternetConnectionFailure,
  UnauthorizedFailure,
} from "@/packages/zarnel_api/api_exception";

/**
 * After these refusals, and once signed in or online again, the buyer can go on. Any other that gives a reason says
 * that there is nothing to be bought.
 */
const passing = ["validation.failed", "saa_required", "withdrawal_in_progress"];
export const isNothingToBuy = (error: ApiResponseException) =>
  error.hasReason &&
  !(error instanceof UnauthorizedFailure || error instanceof InternetConnectionFailure) &&
  !passing.includes(error.failure.code);
