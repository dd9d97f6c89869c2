/*
 * Renders a pill that says until when the seller is on vacation and, on a tap, shows a tooltip
 * over itself. The end date is formatted in the current language and inserted into the translated
 * text.
 */
import { useRef } from "react";
import { StyleSheet, type View } from "react-native";
import { DateTimeHelper } from "@/app/common/date_time_helper";
import { t } from "@/app/common/t";
import { language } from "@/packages/localization/localization";
import { icons } from "@/packages/zarnel_ui/icons";
import { visibleTooltip } from "@/packages/zarnel_ui/overlays/visible_tooltip";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { linearGradients } from "@/packages/zarnel_ui/tokens/gradients";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** A tap explains what the seller's vacation means. */
export function VacationBanner({ until }: { until: Date }) {
  const icon = useRef<View>(null);
  // The place is measured at each tap, because it changes as the page scrolls. The ref sits on the
  // whole pill and not on the info icon, so the tooltip is placed over the pill's rectangle.
  const explain = () =>
    icon.current?.measureInWindow((x, y, width, height) =>
      visibleTooltip.show({
        message: t("vacation_mode.vip_banner.tooltip"),
        over: { x, y, width, height },
      }),
    );
  const end = DateTimeHelper.formatToDateMonthOnly(until, language());
  return (
    <Tappable ref={icon} onPress={explain} style={[styles.pill, linearGradients.pinkYellow]}>
      <ZText style={styles.text}>{t("vacation_mode.vip_banner.text", { args: [end] })}</ZText>
      <ZIcon icon={icons.info} size={18} color={grey[700]} />
    </Tappable>
  );
}

/**
 * A radius of 22 is half the minimum height of 44, so the ends are half circles while the text
 * fits that height. The text may shrink and wrap, which keeps the icon within the pill.
 */
const styles = StyleSheet.create({
  pill: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 8,
    minHeight: 44,
    paddingVertical: 8,
    paddingHorizontal: 16,
    borderRadius: 22,
  },
  text: { flexShrink: 1, fontWeight: "600", color: grey[700], textAlign: "center" },
});
