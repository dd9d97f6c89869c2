import { useRef, useState } from "react";
import { StyleSheet, type View } from "react-native";
import { formatDate } from "@/packages/localization/format_date";
import { icons } from "../icons";
import { Tappable } from "../tappable";
import { grey } from "../tokens/colors";
import { ZIcon } from "../z_icon";
import { ZText } from "../z_text";
import { type DatePickerOptions, showDatePicker } from "./date_picker/date_picker";
import { FieldFrame, fieldTextStyle } from "./field_frame";
import { useFormField } from "./form";
import { useTiedError } from "./use_tied_error";

interface DateFieldProps extends Omit<DatePickerOptions, "title"> {
  /** The server's name for the field. */
  name?: string;
  caption: string;
  /** Shown while there is no date. */
  hintText?: string;
  /** Tells how the date is written. */
  pattern?: string;
  /** Without it the date is fixed. */
  onChanged?: (date: Date) => void;
}

export function DateField({
  name,
  caption,
  hintText = "",
  pattern = "dd/MM/yyyy",
  onChanged,
  ...calendar
}: DateFieldProps) {
  const { value } = calendar;
  const view = useRef<View>(null);
  const [isOpen, setIsOpen] = useState(false);
  const field = useFormField({
    name,
    value,
    view: () => view.current,
  });
  const tied = useTiedError(field.error);
  const text = value && formatDate(value, pattern);

  const open = async () => {
    setIsOpen(true);
    const date = await showDatePicker({ title: caption, ...calendar });
    setIsOpen(false);
    if (!date) return;
    field.changed();
    onChanged?.(date);
  };

  return (
    <FieldFrame
      caption={caption}
      errorText={field.error}
      errorProps={tied.text}
      isEnabled={onChanged !== undefined}
      isFocused={isOpen}
    >
      <Tappable
        {...tied.field}
        ref={view}
        label={`${caption}: ${text ?? hintText}`}
        onPress={onChanged && open}
        style={styles.field}
      >
        <ZText style={[fieldTextStyle, styles.text, !text && styles.hint]}>
          {text ?? hintText}
        </ZText>
        <ZIcon icon={icons.calendar} size={18} color={grey[700]} />
      </Tappable>
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  field: { flex: 1, flexDirection: "row", alignItems: "center", padding: 12, borderRadius: 4 },
  text: { flex: 1 },
  hint: { color: grey[700], fontWeight: "400" },
});
