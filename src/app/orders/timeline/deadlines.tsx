import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { formatDate } from "@/packages/localization/format_date";
import { ZHtml } from "@/packages/zarnel_ui/html/z_html";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";

const hour = 60 * 60 * 1000;

const timeText = (date: Date) => formatDate(date, "dd/MM/yyyy HH:mm");

/** Says until when something can be done. */
export function ExpiresInWidget({ text, expiresAt }: { text: string; expiresAt: Date }) {
  const isSoon = expiresAt.getTime() - Date.now() < hour;
  const time = isSoon ? t("soon") : t("expires_on", { args: [timeText(expiresAt)] });
  return <WarningBox html={`${text} <strong>${time}</strong>`} />;
}

/** Says when the time for reporting a problem ends. */
export function MIPDisputePeriod({ text, endsAt }: { text: string; endsAt: Date }) {
  return <WarningBox html={`${text} <strong>${timeText(endsAt)}</strong>`} />;
}

export function WarningBox({ html }: { html: string }) {
  return (
    <View style={styles.box}>
      <ZHtml html={html} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    padding: 12,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: colors.warningBorder,
    backgroundColor: colors.warningBackground,
  },
});
