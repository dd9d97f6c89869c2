import { Form } from "@/packages/zarnel_ui/inputs/form";
import type { CredentialsFormProps } from "./credentials_form_props";

/** The phone recognises the fields by their hints alone. */
export function CredentialsForm({ form, children }: CredentialsFormProps) {
  return <Form form={form}>{children}</Form>;
}
