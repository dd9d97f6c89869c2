import { ask } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { useClosePage, useOwnBack } from "@/app/routing/use_page";
import { useBloc } from "@/packages/bloc/provide";
import type { FormHandle } from "@/packages/zarnel_ui/inputs/form";
import { SellStepperBloc } from "./sell_stepper_bloc";
import { DiscardDraft, GoToPreviousStep } from "./sell_stepper_event";
import { useOpenProduct } from "./use_open_product";

/** Back leads through the steps, and from the first one out of the listing, if that is what is meant. */
export function useWayBack(form: FormHandle): void {
  const bloc = useBloc(SellStepperBloc);
  const close = useClosePage();
  const openProduct = useOpenProduct();

  useOwnBack(async () => {
    const { currentStep, product, editMode, initialProduct } = bloc.state;
    if (currentStep > 0) {
      form.save();
      bloc.add(new GoToPreviousStep());
    } else if (!product.isDirty || (await isSure(editMode))) {
      if (initialProduct) return openProduct(initialProduct);
      bloc.add(new DiscardDraft());
      close();
    }
  });
}

const isSure = (editMode: boolean) =>
  ask({
    title: t(editMode ? "cancel_edit" : "cancel_ad"),
    content: t(editMode ? "cancel_edit_confirm" : "cancel_confirm"),
    confirmLabel: t("yes"),
    cancelLabel: t("no"),
  });
