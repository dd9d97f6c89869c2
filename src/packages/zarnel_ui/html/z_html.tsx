import { type StyleProp, StyleSheet, type TextStyle, View } from "react-native";
import { InlineLink, underlined } from "../buttons/text_links";
import { zarnelColorsPalette as colors, grey } from "../tokens/colors";
import { textTheme } from "../tokens/text_theme";
import { ZText } from "../z_text";
import { type Block, type Run, readHtml } from "./html_blocks";

interface ZHtmlProps {
  /** Fill other people's words in with `tHtml`, which escapes them. */
  html: string;
  onLinkTap?: (address: string) => void;
  style?: StyleProp<TextStyle>;
}

/** A text with a few formatting tags. */
export function ZHtml({ html, onLinkTap, style }: ZHtmlProps) {
  const draw = (run: Run, index: number) => <TextRun key={index} {...{ run, onLinkTap }} />;
  const drawBlock = ({ runs, marker, depth }: Block, index: number) => (
    <View key={index} style={[styles.block, { paddingLeft: depth * 12 }]}>
      {marker && <ZText style={[styles.text, style, styles.marker]}>{marker}</ZText>}
      <ZText style={[styles.text, style, styles.words]}>{runs.map(draw)}</ZText>
    </View>
  );
  return <View>{readHtml(html).map(drawBlock)}</View>;
}

function TextRun({ run, onLinkTap }: { run: Run } & Pick<ZHtmlProps, "onLinkTap">) {
  const { text, link } = run;
  const style = [
    run.bold && styles.bold,
    run.italic && styles.italic,
    run.small && styles.small,
    run.strike && styles.strike,
    run.underline && styles.underline,
    link && styles.link,
  ];
  if (link && onLinkTap) {
    return <InlineLink text={text} style={style} onTap={() => onLinkTap(link)} />;
  }
  return <ZText style={style}>{text}</ZText>;
}

const styles = StyleSheet.create({
  block: { flexDirection: "row" },
  text: { ...textTheme.bodyMedium, color: grey.main },
  marker: { flexGrow: 0, width: 20, textAlign: "left" },
  words: { flex: 1 },
  bold: { fontWeight: "700" },
  italic: { fontStyle: "italic" },
  small: { fontSize: textTheme.bodySmall.fontSize },
  strike: { textDecorationLine: "line-through" },
  underline: underlined,
  link: { ...underlined, color: colors.link },
});
