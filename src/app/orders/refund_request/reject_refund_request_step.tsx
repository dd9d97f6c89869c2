import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { StepHeading } from "@/packages/zarnel_ui/stepper/step_heading";
import { AnswerButtons } from "./answer_buttons";
import { ReviewRefundRequestCubit } from "./review_refund_request_cubit";

export function RejectRefundRequestStep() {
  const cubit = useBloc(ReviewRefundRequestCubit);
  const message = useBlocState(cubit, (state) => state.message);
  return (
    <>
      <StepHeading text={t("describe_why_reject_refund_request")} />
      <CustomTextFormField
        name="rejection_reason"
        hintText={t("rejection_reason")}
        value={message}
        onChange={(text) => cubit.updateMessage(text)}
        minLines={3}
        maxLines={20}
        textCapitalization="sentences"
      />
      <AnswerButtons label={t("reject")} />
    </>
  );
}
