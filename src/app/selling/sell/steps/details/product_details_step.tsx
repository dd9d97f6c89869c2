import { useState } from "react";
import { t } from "@/app/common/t";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { StepHeading } from "@/packages/zarnel_ui/stepper/step_heading";
import { StepperTextField } from "@/packages/zarnel_ui/stepper/stepper_text_field";
import { SellStepperBloc } from "../../sell_stepper_bloc";
import { SaveDescription, SaveDynamicAttributes } from "../../sell_stepper_event";
import { StepColumn } from "../step_column";
import { AttributeField } from "./attribute_field";
import { DynamicAttributesBloc } from "./dynamic_attributes_bloc";

/** Below the category's questions stands the description. */
export function ProductDetailsStep() {
  const { product } = useBloc(SellStepperBloc).state;
  const [attributes] = useState(product.productCategoryAttributes?.attributes ?? []);
  return (
    <Provide all={[provide(DynamicAttributesBloc, () => new DynamicAttributesBloc(attributes))]}>
      <StepColumn>
        <Attributes />
        <Description />
      </StepColumn>
    </Provide>
  );
}

function Attributes() {
  const bloc = useBloc(SellStepperBloc);
  const refusals = useBlocState(SellStepperBloc, (state) => state.refusals);
  const { attributes } = useBlocState(DynamicAttributesBloc);
  useBlocListener(DynamicAttributesBloc, (_, state) =>
    bloc.add(new SaveDynamicAttributes(state.attributes)),
  );
  if (attributes.length === 0) return null;
  return (
    <>
      <StepHeading text={t("attributes")} />
      {attributes.map((attribute) => (
        <AttributeField
          key={attribute.name}
          attribute={attribute}
          refusal={refusals[attribute.name]}
        />
      ))}
    </>
  );
}

function Description() {
  const bloc = useBloc(SellStepperBloc);
  const description = useBlocState(SellStepperBloc, ({ product }) => product.description);
  const refusal = useBlocState(SellStepperBloc, ({ refusals }) => refusals.description);
  return (
    <StepperTextField
      name="description"
      label={t("details")}
      isLabelProminent
      hintText={t("describe_your_item")}
      minLines={4}
      maxLines={6}
      maxLength={10_000}
      value={description ?? ""}
      onChange={(text) => bloc.add(new SaveDescription(text))}
      validator={(text) => (text.trim() ? undefined : t("required", { args: [t("description")] }))}
      errorText={refusal}
    />
  );
}
