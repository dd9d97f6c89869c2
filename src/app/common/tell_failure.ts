import type { ApiException } from "@/packages/zarnel_api/api_exception";
import { ApiFailure } from "@/packages/zarnel_api/api_failure";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { t } from "./t";

/**
 * Tells the person why a request failed: the text of the only wrong field, or else that of the whole
 * failure. A page that tells another text calls the snackbar itself, so that it stands out.
 */
export function tellFailure(error: ApiException | ApiFailure): void {
  const failure = error instanceof ApiFailure ? error : error.failure;
  ZarnelSnackbar.error(t(failure.getError));
}
