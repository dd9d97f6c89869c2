import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from "react-native";
import { pressedByKey } from "../keyboard";
import { Tappable } from "../tappable";
import { zarnelColorsPalette } from "../tokens/colors";
import { textTheme } from "../tokens/text_theme";
import { ZText } from "../z_text";

const { link } = zarnelColorsPalette;

interface InlineLinkProps {
  text: string;
  onTap: () => void;
  style?: StyleProp<TextStyle>;
}

export function InlineLink({ text, onTap, style }: InlineLinkProps) {
  return (
    <ZText
      {...pressedByKey("Enter", onTap)}
      role="link"
      onPress={onTap}
      style={[styles.inline, style]}
    >
      {text}
    </ZText>
  );
}

interface LinkTextSpanProps extends InlineLinkProps {
  fontColor?: string;
  textDecoration?: TextStyle["textDecorationLine"];
}

export function LinkTextSpan({
  text,
  onTap,
  fontColor = link,
  style,
  textDecoration = "underline",
}: LinkTextSpanProps) {
  return (
    <InlineLink
      text={text}
      onTap={onTap}
      style={[
        textTheme.bodyMedium,
        style,
        styles.span,
        { color: fontColor, textDecorationLine: textDecoration },
      ]}
    />
  );
}

interface TextLinkProps {
  text: string;
  onTap: () => void;
  style?: StyleProp<TextStyle>;
  alignment?: ViewStyle["alignSelf"];
}

export function TextLink({ text, onTap, style, alignment = "center" }: TextLinkProps) {
  return (
    <Tappable role="link" onPress={onTap} hitSlop={12} style={{ alignSelf: alignment }}>
      <ZText
        type="bodySmall"
        style={[style, styles.span, styles.alone, alignment === "center" && styles.centred]}
      >
        {text}
      </ZText>
    </Tappable>
  );
}

// Where a link wraps, browsers would underline the space at the end of the line, too.
const inline = { whiteSpace: "pre-line" } as TextStyle;

const styles = StyleSheet.create({
  inline,
  span: { textDecorationColor: link, textDecorationStyle: "solid" },
  alone: { ...inline, color: link, textDecorationLine: "underline" },
  centred: { textAlign: "center" },
});
