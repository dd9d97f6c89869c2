import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useEffectEvent,
  useState,
} from "react";
import { Keyboard, type TextInput, type View } from "react-native";
import { lookup } from "@/packages/localization/localization";
import { moveFocusInto } from "../overlays/focus";
import { visibleSnackbar } from "../overlays/zarnel_snackbar";
import { useScroll } from "../scrolling/scroll";

/** Gives the error text of a value. Undefined when it is fine. */
export type FieldValidator<Value = string> = (value: Value) => string | undefined;

/**
 * When a field looks for errors by itself: from the start, from the user's first change on, once its form
 * has found one, or never.
 */
export type AutovalidateMode = "always" | "onUserInteraction" | "afterError" | "disabled";

/** The part of a field that can have the focus. */
type FieldView = View | TextInput;

interface Field {
  readonly name: string | undefined;
  readonly isFixed: boolean;
  view(): FieldView | null;
  /** Brings the field into the middle of its page, with the focus on it. */
  lead(): void;
  validate(): boolean;
  /** Shows what the server says about it, until the user changes it or nothing is said any more. */
  refuse(message: string | undefined): void;
  save(): void;
}

/** The errors are texts or their keys, by the names of the fields. */
type FieldErrors = Readonly<Record<string, string | undefined>>;

/** The fields of a form; `useForm` makes one for a page. */
export class FormHandle {
  private readonly fields = new Set<Field>();

  /**
   * Begins a new attempt: every field shows what it finds wrong, and what was said about the last attempt
   * goes. False when something is wrong: the first such field gets the focus; else the phone's keyboard goes.
   */
  validate(): boolean {
    visibleSnackbar.hide();
    const isFine = !this.leadToFirst((field) => !field.validate());
    if (isFine) Keyboard.dismiss();
    return isFine;
  }

  /**
   * Hands the server's messages to the fields that it names; the first one gets the focus, or the one
   * that is most wanted. False when none of them is here, so that the page has to tell in its own way.
   */
  showErrors(errors: FieldErrors, wanted?: string): boolean {
    this.updateErrors(errors);
    return this.leadToFirst(({ name = "" }) => errors[name] !== undefined, wanted);
  }

  /** Shows these messages instead of all earlier ones, and leaves the focus where it is. */
  updateErrors(errors: FieldErrors): void {
    for (const { name = "", refuse } of this.fields) {
      const message = errors[name];
      refuse(message && lookup(message, { args: [lookup(name)] }));
    }
  }

  /** Lets every field hand its value to `onSaved`. */
  save(): void {
    for (const field of this.fields) field.save();
  }

  focusAfter(view: FieldView | null): void {
    const inOrder = this.inOrder();
    const place = inOrder.findIndex((field) => field.view() === view);
    const next = inOrder.slice(place + 1).find(({ isFixed }) => !isFixed);
    next?.view()?.focus();
  }

  add(field: Field): () => void {
    this.fields.add(field);
    return () => void this.fields.delete(field);
  }

  private leadToFirst(isWrong: (field: Field) => boolean, wanted?: string): boolean {
    const wrong = this.inOrder().filter(isWrong);
    const [first] = wrong;
    (wrong.find(({ name }) => name !== undefined && name === wanted) ?? first)?.lead();
    return first !== undefined;
  }

  /** Gives the fields as they stand on the page, whenever each of them came. */
  private inOrder(): Field[] {
    return [...this.fields].sort((a, b) => {
      const [one, other] = [a.view(), b.view()];
      if (!one || !other) return 0;
      return one.compareDocumentPosition(other) & following ? -1 : 1;
    });
  }
}

/** `Node.DOCUMENT_POSITION_FOLLOWING`, which the phone has under no name. */
const following = 4;

const FormContext = createContext<FormHandle | undefined>(undefined);

export function useForm(): FormHandle {
  const [form] = useState(() => new FormHandle());
  return form;
}

/** Gathers the fields below it: `const form = useForm()`, `<Form form={form}>`, `form.validate()`. */
export function Form({ form, children }: { form: FormHandle; children: ReactNode }) {
  return <FormContext value={form}>{children}</FormContext>;
}

interface FormFieldOptions<Value> {
  /** The server's name for the field. */
  name?: string;
  value: Value;
  /** Set when its user can't change it. */
  isFixed?: boolean;
  validator?: FieldValidator<Value>;
  autovalidateMode?: AutovalidateMode;
  onSaved?: (value: Value) => void;
  view: () => FieldView | null;
}

/** Makes a view a field of the form around it. Call `changed` when the user changes the value. */
export function useFormField<Value>({
  name,
  value,
  isFixed = false,
  validator,
  autovalidateMode = "onUserInteraction",
  onSaved,
  view,
}: FormFieldOptions<Value>) {
  const form = useContext(FormContext);
  const scroll = useScroll();
  const [wasChanged, setWasChanged] = useState(false);
  const [wasWrong, setWasWrong] = useState(false);
  const [lastError, setLastError] = useState<string>();
  const [refusal, setRefusal] = useState<string>();

  const validate = useEffectEvent(() => {
    const error = validator?.(value);
    setLastError(error);
    if (error !== undefined) setWasWrong(true);
    setRefusal(undefined);
    return error === undefined;
  });
  const save = useEffectEvent(() => onSaved?.(value));
  const currentView = useEffectEvent(view);
  const lead = useEffectEvent(() => {
    moveFocusInto(view());
    scroll.bringIntoView(view(), "middle");
  });

  useEffect(
    () =>
      form?.add({
        name,
        isFixed,
        view: () => currentView(),
        lead: () => lead(),
        validate: () => validate(),
        refuse: setRefusal,
        save: () => save(),
      }),
    [form, name, isFixed],
  );

  const looksByItself = {
    always: true,
    onUserInteraction: wasChanged,
    afterError: wasWrong,
    disabled: false,
  }[autovalidateMode];
  const error = looksByItself ? validator?.(value) : lastError;
  // A field that stops looking by itself goes on showing what it found last.
  if (error !== lastError) setLastError(error);

  return {
    error: error ?? refusal,
    changed() {
      setWasChanged(true);
      setRefusal(undefined);
    },
    /** Where no text field follows, the phone's keyboard goes. */
    focusNext() {
      const field = view();
      form?.focusAfter(field);
      if (field && "isFocused" in field && field.isFocused()) field.blur();
    },
  };
}
