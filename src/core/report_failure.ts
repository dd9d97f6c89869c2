import { blocObserver } from "@/packages/bloc/observer";
import { ApiResponseException } from "@/packages/zarnel_api/api_exception";

/**
 * For the `catch` of a container: a failed request is reported, and the container goes on with it.
 * No other error is expected there, so any other is thrown again.
 */
export function reportFailure(
  container: object,
  error: unknown,
): asserts error is ApiResponseException {
  if (!(error instanceof ApiResponseException)) throw error;
  blocObserver().onError?.(container, error);
}
