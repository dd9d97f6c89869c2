import { Validator } from "@/app/common/validator";
import {
  CustomTextFormField,
  type CustomTextFormFieldProps,
} from "@/packages/zarnel_ui/inputs/custom_text_form_field";

/** Keyboards add a blank after the address that they propose. */
export const cleanEmail = (text: string) => text.trim();

export function EmailField(
  field: Omit<CustomTextFormFieldProps, "autofillHints" | "keyboardType">,
) {
  return (
    <CustomTextFormField
      label="Email"
      hintText="name@example.com"
      validator={(text) => Validator.validateEmail(cleanEmail(text))}
      autocorrect={false}
      {...field}
      autofillHints="email"
      keyboardType="email-address"
    />
  );
}
