import {
  CustomTextFormField,
  type CustomTextFormFieldProps,
} from "../inputs/custom_text_form_field";
import { withoutEmojis } from "../inputs/emoji_filter";
import { textTheme } from "../tokens/text_theme";

interface StepperTextFieldProps
  extends Pick<
    CustomTextFormFieldProps,
    | "name"
    | "value"
    | "initialValue"
    | "hintText"
    | "errorText"
    | "minLines"
    | "maxLines"
    | "maxLength"
    | "keyboardType"
    | "isEnabled"
    | "isReadOnly"
    | "validator"
    | "onChange"
    | "onSaved"
  > {
  label: string;
  /** The label stands out, for what a step is mostly about. */
  isLabelProminent?: boolean;
}

export function StepperTextField({
  label,
  isLabelProminent = false,
  ...field
}: StepperTextFieldProps) {
  return (
    <CustomTextFormField
      {...field}
      caption={label}
      captionStyle={isLabelProminent ? textTheme.titleSmall : textTheme.bodyLarge}
      inputFormatters={[withoutEmojis]}
      textCapitalization="sentences"
      autovalidateMode="afterError"
    />
  );
}
