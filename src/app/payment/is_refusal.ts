import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

/**
 * Whether the server says why it won't do what it was asked. After any other failure of a payment, such as a
 * time-out, the money may have been taken: what became of it has to be looked up.
 */
export function isRefusal({ failure: { statusCode = 0, code } }: ApiResponseException): boolean {
  return statusCode >= 400 && statusCode < 500 && statusCode !== 408 && code !== "no_code";
}
