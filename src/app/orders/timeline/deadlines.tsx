import { StyleSheet, View } from "react-native";
import { ZHtml } from "@/packages/zarnel_ui/html/z_html";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { deadlineText, timeText } from "../deadline_text";

/** Says until when something can be done. */
export function ExpiresInWidget({ text, expiresAt }: { text: string; expiresAt: Date }) {
  return <WarningBox html={`${text} <strong>${deadlineText(expiresAt)}</strong>`} />;
}

/** Says when the time for reporting a problem ends. */
export function MIPDisputePeriod({ text, endsAt }: { text: string; endsAt: Date }) {
  return <WarningBox hasBorder={false} html={`${text} <strong>${timeText(endsAt)}</strong>`} />;
}

interface WarningBoxProps {
  html: string;
  hasBorder?: boolean;
}

export function WarningBox({ html, hasBorder = true }: WarningBoxProps) {
  return (
    <View style={[styles.box, hasBorder && styles.border]}>
      <ZHtml html={html} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    padding: 12,
    borderRadius: 6,
    backgroundColor: colors.warningBackground,
  },
  border: { borderWidth: 1, borderColor: colors.warningBorder },
});
