import { useState } from "react";
import { t } from "@/app/common/t";
import { visibleSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";

type Errors = Readonly<Record<string, string>>;

/** What the server said about the fields of a form. It stays until a field is changed or the form is sent again. */
export function useFieldErrors() {
  const [errors, setErrors] = useState<Errors>({});
  return {
    of: (field: string) => (errors[field] === undefined ? undefined : t(errors[field])),
    set: setErrors,
    /** A new attempt also takes the last one's message from the screen. */
    clear: () => {
      setErrors({});
      visibleSnackbar.hide();
    },
    changed: (field: string) =>
      setErrors((all) => {
        const { [field]: _, ...others } = all;
        return others;
      }),
  };
}
