import { asJson } from "@/packages/record/field";
import { type ApiResponseException, UnknownException } from "@/packages/zarnel_api/api_exception";

/** Whether the listing may be published all the same: the answer was lost, or only a gateway's came. */
export function isOutcomeUnknown(error: ApiResponseException): boolean {
  const { response } = error;
  if (!response || error instanceof UnknownException) return true;
  return response.status === 408 || response.status > 500;
}

/** The listing that is there already, if that is why it wasn't published. */
export function twinIn({ failure }: ApiResponseException): string | undefined {
  if (failure.code !== "item.duplicate") return undefined;
  const { ad } = asJson(failure.raw.error);
  const id = ad && asJson(ad).id;
  return typeof id === "string" ? id : undefined;
}
