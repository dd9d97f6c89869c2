import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ActionButton, InfoButton } from "@/packages/zarnel_ui/buttons/action_buttons";
import { ButtonRow } from "@/packages/zarnel_ui/buttons/button_row";
import { ReviewRefundRequestCubit } from "./review_refund_request_cubit";

export function AnswerButtons({ label }: { label: string }) {
  const cubit = useBloc(ReviewRefundRequestCubit);
  const isLoading = useBlocState(cubit, (state) => state.isLoading);
  return (
    <ButtonRow>
      <InfoButton
        label={t("previous_step")}
        onPress={isLoading ? undefined : () => cubit.goToFirstStep()}
      />
      <ActionButton label={label} isLoading={isLoading} onPress={() => void cubit.submit()} />
    </ButtonRow>
  );
}
