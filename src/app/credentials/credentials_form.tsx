import type { SubmitEvent } from "react";
import { Form } from "@/packages/zarnel_ui/inputs/form";
import type { CredentialsFormProps } from "./credentials_form_props";

/** A form that the browser and its password manager recognise as one, so that they fill it in and offer to keep the password. */
export function CredentialsForm({ form, username, onSubmit, children }: CredentialsFormProps) {
  const submit = (event: SubmitEvent) => {
    event.preventDefault();
    onSubmit();
  };
  return (
    <Form form={form}>
      <form method="post" onSubmit={submit} style={{ display: "contents" }}>
        {username !== undefined && (
          <input type="email" autoComplete="username" value={username} readOnly hidden />
        )}
        {children}
      </form>
    </Form>
  );
}
