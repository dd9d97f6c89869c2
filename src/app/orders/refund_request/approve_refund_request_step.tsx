import { t } from "@/app/common/t";
import { AddressFields } from "@/app/delivery/address_fields";
import { PersonFields } from "@/app/delivery/person_fields";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { Divider } from "@/packages/zarnel_ui/divider";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { StepHeading } from "@/packages/zarnel_ui/stepper/step_heading";
import { AnswerButtons } from "./answer_buttons";
import { ReviewRefundRequestCubit } from "./review_refund_request_cubit";

export function ApproveRefundRequestStep() {
  const cubit = useBloc(ReviewRefundRequestCubit);
  const message = useBlocState(cubit, (state) => state.message);
  const comment = `${t("comment")} (${t("optional")})`;
  return (
    <>
      <StepHeading text={`1. ${t("shipment_details")}`} />
      <ReturnShipmentDetails />
      <StepHeading text={`2. ${comment}`} />
      <CustomTextFormField
        name="message"
        hintText={comment}
        value={message}
        onChange={(text) => cubit.updateMessage(text)}
        minLines={3}
        maxLines={20}
        textCapitalization="sentences"
      />
      <Divider />
      <AnswerButtons label={t("accept")} />
    </>
  );
}

function ReturnShipmentDetails() {
  const cubit = useBloc(ReviewRefundRequestCubit);
  // Each field keeps its own text from here on.
  const { shipmentDetails: details } = cubit.state;
  return (
    <PersonFields details={details} onChanged={cubit.updateShipmentDetails}>
      <AddressFields details={details} onChanged={cubit.updateShipmentDetails} />
    </PersonFields>
  );
}
