import { type ReactNode, type Ref, useId, useImperativeHandle, useRef, useState } from "react";
import {
  PixelRatio,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type TextStyle,
  type View,
} from "react-native";
import { asTap, noteUse } from "../last_tap";
import { Tappable } from "../tappable";
import { grey, primary, withOpacity } from "../tokens/colors";
import { zThemeData } from "../tokens/theme";
import { ZText } from "../z_text";
import type { TextInputFormatter } from "./edit_value";
import { FieldFrame, fieldTextStyle } from "./field_frame";
import { fieldLabel } from "./field_label";
import { type AutovalidateMode, type FieldValidator, useFormField } from "./form";
import { useBlurAtEnd } from "./use_blur_at_end";
import { useFormattedText } from "./use_formatted_text";
import { useTiedError } from "./use_tied_error";

export interface TextFieldHandle {
  focus(): void;
  blur(): void;
  /** Called when the user has changed a part of the value that isn't text. */
  changed(): void;
}

export interface CustomTextFormFieldProps {
  /** The server's name for the field. Its form then shows the server's messages here. */
  name?: string;
  caption?: string;
  captionStyle?: StyleProp<TextStyle>;
  /** Names the field for screen readers where there is no caption. Without it the hint does. */
  label?: string;
  hintText?: string;
  errorText?: string;
  helperText?: string;
  suffixText?: string;

  /** The text, when the owner keeps it too. */
  value?: string;
  /** The text at first, when only the field keeps it. */
  initialValue?: string;
  onChange?: (text: string) => void;
  inputFormatters?: readonly TextInputFormatter[];

  validator?: FieldValidator;
  autovalidateMode?: AutovalidateMode;
  onSaved?: (text: string) => void;

  isEnabled?: boolean;
  isReadOnly?: boolean;
  /** What a field that can't be typed into does instead. */
  onTap?: () => void;

  isObscured?: boolean;
  autocorrect?: boolean;
  autofocus?: boolean;
  autofillHints?: TextInputProps["autoComplete"];
  keyboardType?: TextInputProps["keyboardType"];
  /** "next" leads to the next field of the form, unless `onSubmitted` does something else. */
  textInputAction?: TextInputProps["returnKeyType"];
  textCapitalization?: TextInputProps["autoCapitalize"];
  onSubmitted?: () => void;
  onFocus?: () => void;
  onBlur?: () => void;

  /** "unlimited" lets the field grow with its text, which one that is only read does anyway. */
  maxLines?: number | "unlimited";
  minLines?: number;
  maxLength?: number;

  prefixIcon?: ReactNode;
  suffixIcon?: ReactNode;
  style?: StyleProp<TextStyle>;
  ref?: Ref<TextFieldHandle>;
}

export function CustomTextFormField({
  name,
  caption,
  captionStyle,
  hintText,
  label = caption ?? hintText,
  errorText,
  helperText,
  suffixText,
  value,
  initialValue,
  onChange,
  inputFormatters = [],
  validator,
  autovalidateMode,
  onSaved,
  isEnabled = true,
  isReadOnly = false,
  onTap,
  isObscured = false,
  autocorrect = true,
  autofocus = false,
  autofillHints,
  keyboardType,
  textInputAction,
  textCapitalization = "none",
  onSubmitted,
  onFocus,
  onBlur,
  maxLines = isReadOnly ? "unlimited" : 1,
  minLines = 1,
  maxLength,
  prefixIcon,
  suffixIcon,
  style,
  ref,
}: CustomTextFormFieldProps) {
  const input = useRef<TextInput>(null);
  useBlurAtEnd(input);
  const tapArea = useRef<View>(null);
  const [isFocused, setIsFocused] = useState(false);
  const { text, inputProps } = useFormattedText({
    value,
    initialValue,
    autofocus,
    formatters: inputFormatters,
    onChange: (next) => {
      field.changed();
      onChange?.(next);
    },
  });
  const view = () => input.current ?? tapArea.current;
  const isFixed = isReadOnly || !isEnabled;
  const field = useFormField({
    name,
    value: text,
    isFixed: isFixed && !onTap,
    validator,
    autovalidateMode,
    onSaved,
    view,
  });
  useImperativeHandle(ref, () => ({
    focus: () => view()?.focus(),
    blur: () => input.current?.blur(),
    changed: () => field.changed(),
  }));

  const error = field.error ?? errorText;
  const tied = useTiedError(error);
  const isMultiline = maxLines !== 1;
  const leadsOn = textInputAction === "next" && !onSubmitted;
  const labelled = fieldLabel(useId(), label);
  const content = [
    styles.content,
    fieldTextStyle,
    !isEnabled && styles.disabled,
    style,
    !text && styles.hint,
    prefixIcon ? styles.afterPrefix : undefined,
  ];

  return (
    <FieldFrame
      caption={caption}
      captionStyle={captionStyle}
      errorText={error}
      errorProps={tied.text}
      boxProps={isFixed && onTap ? undefined : labelled.box}
      helperText={helperText}
      isEnabled={isEnabled}
      isFocused={isFocused}
    >
      {prefixIcon}
      {isFixed && onTap ? (
        <Tappable
          {...tied.field}
          ref={tapArea}
          label={[label, text].filter(Boolean).join(": ")}
          onPress={onTap}
          style={styles.tapArea}
        >
          <ZText numberOfLines={isMultiline ? undefined : 1} style={content}>
            {text || hintText}
          </ZText>
        </Tappable>
      ) : (
        <TextInput
          {...inputProps}
          {...tied.field}
          {...labelled.field}
          ref={input}
          placeholder={hintText}
          placeholderTextColor={hintColor}
          cursorColor={primary.main}
          selectionColor={primary.main}
          readOnly={isFixed}
          secureTextEntry={isObscured}
          autoCorrect={autocorrect && !isObscured}
          autoFocus={autofocus}
          autoComplete={autofillHints}
          autoCapitalize={textCapitalization}
          keyboardType={keyboardType}
          returnKeyType={textInputAction}
          onSubmitEditing={leadsOn ? field.focusNext : asTap(onSubmitted)}
          // react-native-web 0.21 knows only `blurOnSubmit`. There, a form that finds an error can't hold the
          // focus otherwise. Try without it when the package is updated.
          submitBehavior={isMultiline ? undefined : leadsOn ? "submit" : "blurAndSubmit"}
          blurOnSubmit={false}
          multiline={isMultiline}
          maxLength={maxLength}
          onFocus={() => {
            noteUse();
            setIsFocused(true);
            onFocus?.();
          }}
          onBlur={() => {
            setIsFocused(false);
            onBlur?.();
          }}
          style={[content, styles.input, isMultiline && growing(minLines, maxLines)]}
        />
      )}
      {suffixText !== undefined && <ZText style={styles.suffixText}>{suffixText}</ZText>}
      {suffixIcon}
    </FieldFrame>
  );
}

/** The field is as high as its text, between these numbers of lines. */
function growing(minLines: number, maxLines: number | "unlimited"): TextStyle {
  // The phone enlarges the text, but not the field.
  const lineHeight = fieldTextStyle.lineHeight * PixelRatio.getFontScale();
  const heightOf = (lines: number) => lines * lineHeight + 2 * padding;
  return {
    minHeight: heightOf(minLines),
    maxHeight: maxLines === "unlimited" ? undefined : heightOf(maxLines),
    textAlignVertical: minLines === 1 ? "center" : "top",
    // Known to the browser alone; a phone's field grows by itself.
    ...({ fieldSizing: "content" } as TextStyle),
  };
}

const padding = 12;
const hintColor = grey[700];

const styles = StyleSheet.create({
  tapArea: { flex: 1, borderRadius: 4 },
  content: { padding },
  afterPrefix: { paddingLeft: 0 },
  // The outline around the field shows the focus.
  input: {
    flex: 1,
    minWidth: 0,
    outlineStyle: "none",
  } as unknown as TextStyle,
  disabled: { color: withOpacity(grey.main, 0.5) },
  hint: { color: hintColor, fontWeight: zThemeData.inputDecorationTheme.hintStyle.fontWeight },
  suffixText: { ...fieldTextStyle, marginRight: padding },
});
