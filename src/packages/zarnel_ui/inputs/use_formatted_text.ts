import { useRef, useState } from "react";
import type { TextInputChangeEvent, TextInputSelectionChangeEvent } from "react-native";
import { type EditValue, format, type TextInputFormatter } from "./edit_value";
import { answered, type TypedText, typed } from "./typed_text";

interface FormattedTextOptions {
  /** Given when the owner keeps the text, too. The field takes it whenever it changes. */
  value?: string;
  initialValue?: string;
  /** Typing goes on where the text ends. */
  autofocus?: boolean;
  formatters: readonly TextInputFormatter[];
  onChange: (text: string) => void;
}

/** Every edit of the field's text passes through formatters. The props keep its caret. */
export function useFormattedText({
  value,
  initialValue = "",
  autofocus = false,
  formatters,
  onChange,
}: FormattedTextOptions) {
  const [state, setState] = useState<TypedText>({
    text: value ?? initialValue,
    given: value,
    unanswered: [],
  });
  const current = answered(state, value);
  if (current !== state) setState(current);
  const { text } = current;
  const [caret, setCaret] = useState(autofocus && text ? caretAt(text.length) : undefined);
  const last = useRef<EditValue>({ text, caret: text.length });
  const typedAt = useRef<number>(undefined);

  const edit = (event: TextInputChangeEvent) => {
    const edited = editedValue(event);
    const isOwners = text !== last.current.text;
    const previous = isOwners ? { text, caret: last.current.caret } : last.current;
    const next = format(formatters, previous, edited);
    last.current = next;
    if (next.text !== edited.text) {
      typedAt.current = edited.caret;
      setCaret(caretAt(next.caret));
    }
    if (next.text === text) return;
    setState((before) => typed(before, next.text));
    onChange(next.text);
  };

  const moveCaret = ({ nativeEvent }: TextInputSelectionChangeEvent) => {
    const { start } = nativeEvent.selection;
    // The phone tells once more where the caret stood before the formatters.
    const isOld = start === typedAt.current;
    typedAt.current = undefined;
    if (isOld) return;
    // From here on the caret is the user's again.
    last.current = { ...last.current, caret: start };
    setCaret(undefined);
  };

  return {
    text,
    inputProps: {
      value: text,
      selection: caret,
      onChange: edit,
      onSelectionChange: moveCaret,
    },
  };
}

const caretAt = (place: number) => ({ start: place, end: place });

/** The phone tells the caret with the text; in a browser the field itself knows. */
function editedValue({ nativeEvent, target }: TextInputChangeEvent): EditValue {
  const { text, selection } = nativeEvent as { text: string; selection?: { start: number } };
  const field = target as unknown as { selectionStart?: number | null };
  return { text, caret: selection?.start ?? field.selectionStart ?? text.length };
}
