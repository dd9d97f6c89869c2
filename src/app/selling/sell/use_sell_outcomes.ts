import { FailedMessage, GlobalMessagesBloc } from "@/app/common/global_messages_bloc";
import { t } from "@/app/common/t";
import { newCreatedProduct } from "@/app/listings/new_created_product";
import { push, pushAboveHome } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { RefreshIndicators } from "@/app/session/authentication_event";
import { useRead } from "@/packages/bloc/provide";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import {
  type ApiResponseException,
  ForbiddenFailure,
  ResourceNotFoundFailure,
} from "@/packages/zarnel_api/api_exception";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { personal } from "@/platform/personal";
import { GetAllAds, ManageAdsBloc, RefreshAllAds } from "../own_listings/manage_ads_bloc";
import { RestorableSellFlowBloc, TerminateSellFlow } from "../restorable_sell_flow_bloc";
import { twinIn } from "./publish_errors";
import { refusedStep } from "./refused_step";
import { SellStepperBloc } from "./sell_stepper_bloc";
import { GoToStep } from "./sell_stepper_event";
import type { SellStepperState } from "./sell_stepper_state";
import { useOpenProduct } from "./use_open_product";

const isOutOfReach = (error?: ApiResponseException) =>
  error instanceof ForbiddenFailure || error instanceof ResourceNotFoundFailure;

/** What follows when the listing was sent: its page, or the step that has to be mended. */
export function useSellOutcomes({ onRefused }: { onRefused: () => void }): void {
  const read = useRead();
  const openProduct = useOpenProduct();
  const tell = (message: string) => read(GlobalMessagesBloc).add(new FailedMessage(message));

  const fail = (state: SellStepperState, error: ApiResponseException) => {
    const { failure } = error;
    const twin = twinIn(error);
    if (twin !== undefined || state.isOutcomeUnknown) read(ManageAdsBloc).add(new RefreshAllAds());
    if (twin !== undefined) {
      tell(t(failure.message));
      return openProduct(state.product.copyWith({ id: twin }));
    }
    if (state.isOutcomeUnknown && !state.editMode) return tell(t("publish_outcome_unknown"));
    const step = refusedStep(state);
    if (step !== undefined) read(SellStepperBloc).add(new GoToStep(step));
    tell(t(state.refusals.form ?? failure.getError));
    onRefused();
  };

  const finish = async ({ product, editMode, submitResponse }: SellStepperState) => {
    const { isPublished, isUserConfirmed } = submitResponse;
    read(ManageAdsBloc).add(editMode ? new RefreshAllAds() : new GetAllAds());
    if (editMode) read(AuthenticationBloc).add(new RefreshIndicators());
    if (!isUserConfirmed) {
      const { email } = read(AuthenticationBloc).state.getUser;
      ZarnelSnackbar.error(t(email ? "ad_draft_pending" : "ad_draft_email_missing"));
      pushAboveHome("/manage_ads", { tab: "disabled" });
      return;
    }
    if (editMode) ZarnelSnackbar.success(t("ad_updated"));
    else if (isPublished) {
      if (personal.read(newCreatedProduct) === undefined) {
        personal.write(newCreatedProduct, product.id);
      }
      const selling = read(SellStepperBloc);
      read(RestorableSellFlowBloc).add(new TerminateSellFlow());
      await push("/boost_ad", { adId: product.id, afterPosting: true }).result;
      if (selling.isClosed) return; // the boost was paid and has led on
    }
    openProduct(product, {
      isJustCreated: !editMode,
      status: isPublished ? undefined : "Pending",
    });
  };

  useBlocListener(SellStepperBloc, (previous, state) => {
    // Whoever may not edit the listing, or finds it gone, isn't led there at the next start.
    if (isOutOfReach(state.loadError)) read(RestorableSellFlowBloc).add(new TerminateSellFlow());
    if (state.error) fail(state, state.error);
    if (state.submitResponse.isSubmitted && !previous.submitResponse.isSubmitted)
      void finish(state);
  });
}
