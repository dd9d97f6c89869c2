import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useEffectEvent,
  useState,
} from "react";

/** Gives the error text of a value; undefined when it is fine. */
export type Validator<Value = string> = (value: Value) => string | undefined;

/**
 * When a field looks for errors by itself: from the start, from the user's first change on, or only
 * when its form asks.
 */
export type AutovalidateMode = "always" | "onUserInteraction" | "disabled";

interface Field {
  validate(): boolean;
  save(): void;
  focus(): void;
}

/** The fields of a form; `useForm` makes one for a page. */
class FormFields {
  private readonly fields = new Set<Field>();

  /** Lets every field show its error. False when there is one: the first such field gets the focus. */
  validate(): boolean {
    const wrong = [...this.fields].filter((field) => !field.validate());
    wrong[0]?.focus();
    return wrong.length === 0;
  }

  /** Lets every field hand its value to `onSaved`. */
  save(): void {
    for (const field of this.fields) field.save();
  }

  add(field: Field): () => void {
    this.fields.add(field);
    return () => void this.fields.delete(field);
  }
}

const FormContext = createContext<FormFields | undefined>(undefined);

export function useForm(): FormFields {
  const [form] = useState(() => new FormFields());
  return form;
}

/** Gathers the fields below it: `const form = useForm()`, `<Form form={form}>`, `form.validate()`. */
export function Form({ form, children }: { form: FormFields; children: ReactNode }) {
  return <FormContext value={form}>{children}</FormContext>;
}

interface FormFieldOptions<Value> {
  value: Value;
  validator?: Validator<Value>;
  autovalidateMode?: AutovalidateMode;
  onSaved?: (value: Value) => void;
  focus?: () => void;
}

/** Makes a view a field of the form around it. Call `changed` when the user changes the value. */
export function useFormField<Value>({
  value,
  validator,
  autovalidateMode = "onUserInteraction",
  onSaved,
  focus,
}: FormFieldOptions<Value>) {
  const form = useContext(FormContext);
  const [wasChanged, setWasChanged] = useState(false);
  const [lastError, setLastError] = useState<string>();

  const validate = useEffectEvent(() => {
    const error = validator?.(value);
    setLastError(error);
    return error === undefined;
  });
  const save = useEffectEvent(() => onSaved?.(value));
  const takeFocus = useEffectEvent(() => focus?.());

  useEffect(
    () =>
      form?.add({
        validate: () => validate(),
        save: () => save(),
        focus: () => takeFocus(),
      }),
    [form],
  );

  const looksByItself =
    autovalidateMode === "always" || (autovalidateMode === "onUserInteraction" && wasChanged);
  const error = looksByItself ? validator?.(value) : lastError;
  // A field that stops looking by itself goes on showing what it found last.
  if (error !== lastError) setLastError(error);

  return {
    error,
    changed: () => setWasChanged(true),
  };
}
