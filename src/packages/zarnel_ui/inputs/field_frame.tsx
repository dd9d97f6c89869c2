import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, type TextStyle, View } from "react-native";
import { scaledLines } from "../screen_size";
import { zarnelColorsPalette as colors } from "../tokens/colors";
import { decorations } from "../tokens/decorations";
import { material } from "../tokens/material";
import { textTheme } from "../tokens/text_theme";
import { zThemeData } from "../tokens/theme";
import { ZText } from "../z_text";

interface FieldFrameProps {
  caption?: string;
  captionStyle?: StyleProp<TextStyle>;
  /** An empty text marks the field without a word. */
  errorText?: string;
  /** Props for the error's text, see `useTiedError`. */
  errorProps?: object;
  /** Props for the box around the field, see `fieldLabel`. */
  boxProps?: object;
  /** Tells what to know before typing. */
  helperText?: string;
  isEnabled?: boolean;
  isFocused?: boolean;
  children: ReactNode;
}

/** What every input field has around it: a caption, an outline that tells its state, and the error below. */
export function FieldFrame({
  caption,
  captionStyle,
  errorText,
  errorProps,
  boxProps,
  helperText,
  isEnabled = true,
  isFocused = false,
  children,
}: FieldFrameProps) {
  const { errorBorder, focusedBorder, enabledBorder } = decorations.outlined;
  const border = errorText !== undefined ? errorBorder : isFocused ? focusedBorder : enabledBorder;
  return (
    <View style={styles.column}>
      {caption !== undefined && (
        <ZText aria-hidden importantForAccessibility="no" style={captionStyle}>
          {caption}
        </ZText>
      )}
      <View {...boxProps} style={[styles.box, border, !isEnabled && styles.disabled]}>
        {children}
      </View>
      {errorText ? (
        <ZText
          {...errorProps}
          role="alert"
          type="bodySmall"
          numberOfLines={scaledLines(errorMaxLines)}
          style={styles.error}
        >
          {errorText}
        </ZText>
      ) : null}
      {helperText !== undefined && helperText !== errorText && (
        <ZText type="bodySmall" style={styles.helper}>
          {helperText}
        </ZText>
      )}
    </View>
  );
}

/** The text in a field. */
export const fieldTextStyle = textTheme.titleSmall;

const textMargin = 12;
const { errorMaxLines } = zThemeData.inputDecorationTheme;

const styles = StyleSheet.create({
  column: { alignSelf: "stretch", gap: 6 },
  box: { flexDirection: "row", alignItems: "center" },
  disabled: { backgroundColor: colors.background },
  error: {
    color: colors.error,
    marginTop: material.textField.errorGap - 6,
    marginHorizontal: textMargin,
  },
  helper: { marginHorizontal: textMargin },
});
