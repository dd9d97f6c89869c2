import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from "react-native";
import { pressedByKey } from "../keyboard";
import { Tappable } from "../tappable";
import { zarnelColorsPalette } from "../tokens/colors";
import { textTheme } from "../tokens/text_theme";
import { ZText } from "../z_text";

const { link } = zarnelColorsPalette;

/** Where a text wraps, browsers would underline the space at the end of the line, too. */
const inline = { whiteSpace: "pre-line" } as TextStyle;

export const underlined: TextStyle = { ...inline, textDecorationLine: "underline" };

interface InlineLinkProps {
  text: string;
  onTap: () => void;
  /** Where this is left out, a long press is the tap of a slow finger. */
  onLongPress?: () => void;
  style?: StyleProp<TextStyle>;
}

export function InlineLink({ text, onTap, onLongPress, style }: InlineLinkProps) {
  return (
    <ZText
      {...pressedByKey("Enter", onTap)}
      role="link"
      onPress={onTap}
      onLongPress={onLongPress}
      style={[inline, style]}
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

export interface TextLinkProps extends LinkTextSpanProps {
  alignment?: ViewStyle["alignSelf"];
}

/** A link that stands alone, and not in a sentence. A finger finds it more easily. */
export function TextLink({
  text,
  onTap,
  fontColor = link,
  style,
  textDecoration = "underline",
  alignment = "center",
}: TextLinkProps) {
  return (
    <Tappable role="link" onPress={onTap} hitSlop={15} style={{ alignSelf: alignment }}>
      <ZText
        type="bodySmall"
        style={[
          style,
          styles.span,
          inline,
          { color: fontColor, textDecorationLine: textDecoration },
          alignment === "center" && styles.centred,
        ]}
      >
        {text}
      </ZText>
    </Tappable>
  );
}

const styles = StyleSheet.create({
  span: { textDecorationColor: link, textDecorationStyle: "solid" },
  centred: { textAlign: "center" },
});
