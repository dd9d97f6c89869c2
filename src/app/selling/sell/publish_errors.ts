import { asJson } from "@/packages/record/field";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

/**
 * Whether the listing may be published all the same. An open try is repeated as it was, so a listing over which the
 * server stumbles could never be changed into one that it takes: a 500 counts as a refusal.
 */
export const isOutcomeUnknown = ({ isRefusal, response }: ApiResponseException): boolean =>
  !isRefusal && response?.status !== 500;

/** The listing that is there already, if that is why it wasn't published. */
export function twinIn({ failure }: ApiResponseException): string | undefined {
  if (failure.code !== "item.duplicate") return undefined;
  const { ad } = asJson(failure.raw.error);
  const id = ad && asJson(ad).id;
  return typeof id === "string" ? id : undefined;
}
