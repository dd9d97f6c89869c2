import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from "react-native";
import { zarnelColorsPalette as colors, grey, primary, withOpacity } from "../tokens/colors";
import { ZText } from "../z_text";

interface NoticeProps {
  /** May hold texts in other looks: `<ZText>Sold to <ZText style={styles.bold}>{name}</ZText></ZText>`. */
  text: ReactNode;
  /** Its colour wins over the card's. */
  textStyle?: StyleProp<TextStyle>;
  /** Set where the card tells what came of a tap: screen readers say it when it appears. */
  role?: "alert";
  /** For margins. */
  style?: StyleProp<ViewStyle>;
}

/** A text with markup stands in it as `<ZHtml>`, whose code few pages need. */
type InfoProps = NoticeProps | { children: ReactNode; style?: StyleProp<ViewStyle> };

function InfoCard(props: InfoProps) {
  if ("children" in props) {
    return <View style={[styles.box, styles.info, props.style]}>{props.children}</View>;
  }
  return <Notice {...props} look={styles.info} color={grey[800]} />;
}

function WarningCard(props: NoticeProps) {
  return <Notice {...props} look={styles.warning} color={grey.main} />;
}

function ErrorCard(props: NoticeProps) {
  return <Notice {...props} look={styles.error} color={grey[800]} />;
}

function Notice({
  text,
  textStyle,
  role,
  style,
  look,
  color,
}: NoticeProps & { look: ViewStyle; color: string }) {
  return (
    <View style={[styles.box, look, style]}>
      <ZText role={role} style={[{ color }, textStyle]}>
        {text}
      </ZText>
    </View>
  );
}

/** The coloured box for hints and warnings: `<ZarnelCard.warning text="Cash only" />` */
export const ZarnelCard = { info: InfoCard, warning: WarningCard, error: ErrorCard };

const styles = StyleSheet.create({
  box: { padding: 12, borderWidth: 1, borderRadius: 6 },
  info: { backgroundColor: primary[200], borderColor: colors.infoBorder },
  warning: { backgroundColor: colors.warningBackground, borderColor: colors.warningBorder },
  error: {
    backgroundColor: withOpacity(colors.error, 0.2),
    borderColor: withOpacity(colors.error, 0.4),
  },
});
