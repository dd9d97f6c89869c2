import type { ReactNode } from "react";
import type { FormFields } from "@/packages/zarnel_ui/inputs/form";

export interface CredentialsFormProps {
  form: FormFields;
  /** Whose password it is, where the page doesn't ask for the address itself. */
  username?: string;
  onSubmit: () => void;
  children: ReactNode;
}
