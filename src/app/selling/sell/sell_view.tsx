import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { LoadingPage } from "@/packages/zarnel_ui/feedback/loading_page";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { Form, useForm } from "@/packages/zarnel_ui/inputs/form";
import { HorizontalStepper } from "@/packages/zarnel_ui/stepper/horizontal_stepper";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ContinueButton } from "./continue_button";
import { SellStepperBloc } from "./sell_stepper_bloc";
import { GoToStep, LoadEditableProduct } from "./sell_stepper_event";
import type { SellStepperState } from "./sell_stepper_state";
import { SelectCategoryStep } from "./steps/category/select_category_step";
import { ProductDetailsStep } from "./steps/details/product_details_step";
import { UploadImageStep } from "./steps/photos/upload_image_step";
import { ContactDetailsStep } from "./steps/place/contact_details_step";
import { ProductPriceStep } from "./steps/product_price_step";
import { UploadingButton } from "./uploading_button";
import { useSellOutcomes } from "./use_sell_outcomes";
import { useWayBack } from "./use_way_back";

const steps = [
  { title: "what_are_you_selling_step", content: <UploadImageStep /> },
  { title: "category_select_step", content: <SelectCategoryStep /> },
  { title: "details_step", content: <ProductDetailsStep /> },
  { title: "price_step", content: <ProductPriceStep /> },
  { title: "publish_ad", content: <ContactDetailsStep /> },
] as const;

const progressOf = ({ currentStep, isLoadingProduct, loadError }: SellStepperState) => ({
  currentStep,
  isLoadingProduct,
  loadError,
});

export function SellView({ editableAdId = "" }: { editableAdId?: string }) {
  const bloc = useBloc(SellStepperBloc);
  const { currentStep, isLoadingProduct, loadError } = useBlocState(bloc, progressOf);
  const form = useForm();
  const [attempt, setAttempt] = useState(0);
  useSellOutcomes({ onRefused: () => setAttempt(attempt + 1) });
  useWayBack(form);
  // Once the step is there that has the fields.
  // biome-ignore lint/correctness/useExhaustiveDependencies: for each refusal, and each step that has some
  useEffect(() => {
    form.showErrors(bloc.state.refusals);
  }, [attempt, currentStep]);

  return (
    <View style={styles.page}>
      <ZAppBar title={t(steps[currentStep]?.title ?? "publish_ad")} />
      {loadError ? (
        <RetryBlock
          message={loadError.failure.message}
          onRetry={() => bloc.add(new LoadEditableProduct(editableAdId))}
        />
      ) : isLoadingProduct ? (
        <LoadingPage />
      ) : (
        <Form form={form}>
          <HorizontalStepper
            currentStep={currentStep}
            steps={steps.map(({ title, content }, index) => ({
              label: t(title),
              content,
              state:
                index === currentStep ? "editing" : index < currentStep ? "complete" : "indexed",
            }))}
            onStepTapped={(step) => {
              form.save();
              bloc.add(new GoToStep(step));
            }}
          >
            <UploadingButton />
            <ContinueButton form={form} />
          </HorizontalStepper>
        </Form>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
