import { useId } from "react";
import { StyleSheet, View } from "react-native";
import Svg, { Defs, LinearGradient, Path, Stop } from "react-native-svg";
import { DateTimeHelper } from "@/app/common/date_time_helper";
import { t } from "@/app/common/t";
import type { AdImpressions } from "@/core/data/models/ad_impressions";
import type { Product } from "@/core/data/models/product";
import { textScaleFactor } from "@/packages/zarnel_ui/screen_size";
import { zarnelColorsPalette as colors, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { BoostAdButton } from "./boost_ad_button";

interface ImpressionsChartProps {
  impressions: AdImpressions;
  product: Product;
}

export function ImpressionsChart({ impressions, product }: ImpressionsChartProps) {
  return (
    <View style={styles.column}>
      <ZText type="titleMedium">{t("total_impressions")}</ZText>
      <ZText>{t("impressions_last_days", { args: [impressions.totalImpressions] })}</ZText>
      <Chart perDay={impressions.perDay} />
      <BoostAdButton product={product} />
    </View>
  );
}

const width = 300;
const height = 100;
/** So much of the line's thickness lies above the highest and below the lowest point. */
const margin = 3;

/** Each day has its point in the middle of its share of the width. */
function Chart({ perDay }: Pick<AdImpressions, "perDay">) {
  const gradient = useId();
  const days = Object.entries(perDay).map(([date, count]) => ({
    label: DateTimeHelper.formatToDateMonthOnly(new Date(`${date}T00:00`)),
    count,
  }));
  const most = Math.max(1, ...days.map(({ count }) => count));
  const x = (index: number) => ((index + 0.5) * width) / days.length;
  const points = days.map(({ count }, index) => `${x(index)},${height * (1 - count / most)}`);
  const line = `M${points.join("L")}`;
  const area = `${line}L${x(days.length - 1)},${height}L${x(0)},${height}Z`;
  const fill = `url(#${gradient})`;
  // Large letters have room for every other day. Each name then stands in the middle of two shares.
  const step = textScaleFactor() > 1.3 ? 2 : 1;
  const marginHorizontal = `${((1 - step) * 50) / days.length}%` as const;
  return (
    <View
      accessible
      role="img"
      aria-label={days.map(({ label, count }) => `${label}: ${count}`).join(", ")}
    >
      <Svg viewBox={`0 ${-margin} ${width} ${height + 2 * margin}`} style={styles.chart}>
        <Defs>
          <LinearGradient id={gradient} gradientUnits="userSpaceOnUse" x1={0} x2={width}>
            <Stop offset={0} stopColor={colors.infoBorder} />
            <Stop offset={1} stopColor={primary.main} />
          </LinearGradient>
        </Defs>
        <Path d={area} fill={fill} fillOpacity={0.3} />
        <Path d={line} fill="none" stroke={fill} strokeWidth={3} strokeLinejoin="round" />
      </Svg>
      <View style={[styles.days, { marginHorizontal }]}>
        {days
          .filter((_, index) => index % step === 0)
          .map(({ label }) => (
            <ZText key={label} type="bodySmall" style={styles.day}>
              {label}
            </ZText>
          ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  chart: { width: "100%", aspectRatio: width / (height + 2 * margin) },
  days: { flexDirection: "row", minHeight: 22 },
  day: { flex: 1, textAlign: "center" },
});
