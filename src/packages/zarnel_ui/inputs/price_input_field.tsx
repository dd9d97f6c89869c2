import { icons } from "../icons";
import { IconInputField, type IconInputFieldProps } from "./icon_input_field";

interface PriceInputfieldProps
  extends Pick<
    IconInputFieldProps,
    | "name"
    | "caption"
    | "label"
    | "hintText"
    | "errorText"
    | "value"
    | "onChange"
    | "inputFormatters"
    | "validator"
    | "onSaved"
    | "onSubmitted"
    | "isEnabled"
    | "autofocus"
    | "ref"
  > {
  /** When given, the field keeps its text by itself, whatever `value` says. */
  initialText?: string;
  /** Whether the field looks for errors by itself from the start. Otherwise only its form asks. */
  autoValidate?: boolean;
}

export function PriceInputfield({
  initialText,
  value,
  autoValidate = false,
  isEnabled = true,
  ...field
}: PriceInputfieldProps) {
  return (
    <IconInputField
      {...field}
      initialValue={initialText}
      value={initialText === undefined ? value : undefined}
      prefixIcon={icons.euro}
      keyboardType="decimal-pad"
      textInputAction="done"
      isEnabled={isEnabled}
      looksDisabled={!isEnabled}
      autovalidateMode={autoValidate ? "always" : "disabled"}
    />
  );
}
