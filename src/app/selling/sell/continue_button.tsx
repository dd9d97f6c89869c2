import { ask, askForObjection } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { useIfSignedIn } from "@/app/session/use_if_signed_in";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelBottomButton } from "@/packages/zarnel_ui/buttons/zarnel_bottom_button";
import type { FormHandle } from "@/packages/zarnel_ui/inputs/form";
import { AboveSnackbar } from "@/packages/zarnel_ui/overlays/above_snackbar";
import { DoubleTapShield } from "@/packages/zarnel_ui/overlays/double_tap_shield";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { SellStepperBloc } from "./sell_stepper_bloc";
import { GoToNextStep, GoToStep, SubmitProduct } from "./sell_stepper_event";
import type { SellStepperState } from "./sell_stepper_state";
import { lastStep } from "./step_completeness";

/** On the last step the button publishes the listing. */
export function ContinueButton({ form }: { form: FormHandle }) {
  const bloc = useBloc(SellStepperBloc);
  const label = useBlocState(bloc, labelOf);
  const isComplete = useBlocState(bloc, (state) => state.isCurrentStepComplete);
  const isLoading = useBlocState(bloc, isBusy);
  const step = useBlocState(bloc, (state) => state.currentStep);
  const ifSignedIn = useIfSignedIn();

  useBlocListener(bloc, (previous, state) => {
    // Whoever went on while the photos were uploading waited for them.
    const hasWaited = previous.continueButtonLoading && !state.continueButtonLoading;
    const isStuck = state.currentStep === 0 && !state.isCurrentStepComplete;
    if (hasWaited && isStuck && state.areImagesErrored) void reviewImages();
  });

  const goOn = async () => {
    if (bloc.state.continueButtonLoading || !form.validate()) return;
    form.save();
    const { isCurrentStepComplete, currentStep, areImagesUploading, areImagesErrored } = bloc.state;
    const isLast = currentStep === lastStep;
    if ((currentStep === 0 || isLast) && areImagesErrored) {
      if (await reviewImages()) bloc.add(new GoToStep(0));
    } else if (areImagesUploading && isLast) {
      ZarnelSnackbar.info(t("still_uploading"));
    } else if (!isCurrentStepComplete && !canBeAwaited(bloc.state)) {
      ZarnelSnackbar.info(t("complete_step_hint"));
    } else if (!isLast) {
      bloc.add(new GoToNextStep());
    } else if (await isMeantAsItIs(bloc.state)) {
      bloc.add(new SubmitProduct());
    }
  };

  return (
    <AboveSnackbar>
      <ZarnelBottomButton
        label={t(label)}
        isLoading={isLoading}
        isDisabled={!isComplete}
        isAlwaysTappable
        onPress={() => ifSignedIn(() => void goOn())}
      />
      <DoubleTapShield key={step} />
    </AboveSnackbar>
  );
}

const isBusy = ({ continueButtonLoading, isLoadingCategory, currentStep }: SellStepperState) =>
  continueButtonLoading || (isLoadingCategory && currentStep === 1);

/** The first photo, or what the category asks, is still missing: going on waits for it. */
const canBeAwaited = ({ currentStep, areImagesUploading, product }: SellStepperState) =>
  (currentStep === 0 && areImagesUploading) ||
  (currentStep === 1 && product.category !== undefined);

function labelOf({ currentStep, areImagesUploading, product, editMode }: SellStepperState) {
  if (currentStep < lastStep) return "continue";
  if (areImagesUploading) return "still_uploading";
  if (product.statusDetails.pendingUserAction) return "submit_for_review";
  return editMode ? "publish_edit_ad" : "publish_ad";
}

const reviewImages = () =>
  ask({
    title: t("image_errors"),
    content: t("image_error_prompt"),
    confirmLabel: t("review_them"),
  });

/**
 * A listing that was paused goes to review again. That isn't to happen by mistake, without the change that was
 * asked for.
 */
async function isMeantAsItIs({ product, isEditProductDirty }: SellStepperState): Promise<boolean> {
  const { pendingUserAction, reasonLabel = "" } = product.statusDetails;
  if (!pendingUserAction || isEditProductDirty) return true;
  return !(await askForObjection({
    title: t("edit_paused_ad_dialog.title"),
    content: t("edit_paused_ad_dialog.body", { args: [reasonLabel] }),
    confirmLabel: t("edit_paused_ad_dialog.cta.main"),
    cancelLabel: t("edit_paused_ad_dialog.cta.secondary"),
  }));
}
