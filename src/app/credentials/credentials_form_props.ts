import type { ReactNode } from "react";
import type { FormHandle } from "@/packages/zarnel_ui/inputs/form";

export interface CredentialsFormProps {
  form: FormHandle;
  /** The owner of the password, where the page doesn't ask for the address itself. */
  username?: string;
  onSubmit: () => void;
  children: ReactNode;
}
