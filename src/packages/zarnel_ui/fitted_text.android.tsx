import { StyleSheet } from "react-native";
import type { FittedTextProps } from "./fitted_text_props";
import { ZText } from "./z_text";

/** A text in one line, drawn smaller where it doesn't fit. */
export function FittedText({ style, children }: FittedTextProps) {
  return (
    <ZText numberOfLines={1} adjustsFontSizeToFit style={[style, styles.text]}>
      {children}
    </ZText>
  );
}

const styles = StyleSheet.create({ text: { flexShrink: 1 } });
