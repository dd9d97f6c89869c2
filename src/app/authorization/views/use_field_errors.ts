import { useState } from "react";
import { t } from "@/app/common/t";

type Errors = Readonly<Record<string, string>>;

/** What the server said about the fields of a form. It stays until a field is changed or the form is sent again. */
export function useFieldErrors() {
  const [errors, setErrors] = useState<Errors>({});
  return {
    of: (field: string) => (errors[field] === undefined ? undefined : t(errors[field])),
    set: setErrors,
    clear: () => setErrors({}),
    changed: (field: string) =>
      setErrors((all) => {
        const { [field]: _, ...others } = all;
        return others;
      }),
  };
}
