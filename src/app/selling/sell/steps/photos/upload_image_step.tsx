import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { StepHeading } from "@/packages/zarnel_ui/stepper/step_heading";
import { StepperTextField } from "@/packages/zarnel_ui/stepper/stepper_text_field";
import { SellStepperBloc } from "../../sell_stepper_bloc";
import { SaveTitle } from "../../sell_stepper_event";
import { RefusalText, StepColumn } from "../step_column";
import { ImageSelect } from "./image_select";

export function UploadImageStep() {
  const bloc = useBloc(SellStepperBloc);
  const title = useBlocState(SellStepperBloc, ({ product }) => product.title);
  const refusals = useBlocState(SellStepperBloc, (state) => state.refusals);
  const imagesError = useBlocState(SellStepperBloc, (state) => state.imagesError);
  return (
    <StepColumn>
      <StepperTextField
        name="title"
        label={t("title")}
        isLabelProminent
        hintText={t("title_hint")}
        maxLength={100}
        value={title ?? ""}
        onChange={(text) => bloc.add(new SaveTitle(text))}
        validator={faultOfTitle}
        errorText={refusals.search ?? refusals.title}
      />
      <StepHeading text={t("add_photos")} />
      {imagesError.map((message) => (
        <RefusalText key={message} message={message} />
      ))}
      <ImageSelect />
    </StepColumn>
  );
}

function faultOfTitle(title: string): string | undefined {
  if (!title.trim()) return t("empty_title");
  return title.length < 3 ? t("small_title") : undefined;
}
