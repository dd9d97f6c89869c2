import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import type { CalculatedBoostCosts, Package } from "@/core/data/models/boosts";
import { percentageFormatted } from "@/core/data/models/number_formats";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { Divider } from "@/packages/zarnel_ui/divider";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { LoadingLine } from "@/packages/zarnel_ui/loading_line";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { durationText } from "../packages/duration_text";
import { Section } from "../views/section";
import { BoostAdsOverviewCubit } from "./boost_ads_overview_cubit";

export function BoostsCostsSummary() {
  return (
    <Section title={t("boost_ads_overview.summary_cost")}>
      <Costs />
    </Section>
  );
}

function Costs() {
  const cubit = useBloc(BoostAdsOverviewCubit);
  const { isInitializing, calculatedCosts, selectedPackage, ads, error } = useBlocState(cubit);
  if (isInitializing) return <LoadingLine />;
  if (!calculatedCosts || !selectedPackage) {
    const retry = () => void cubit.calculateCosts();
    return <RetryBlock message={error?.message ?? "something_went_wrong"} onRetry={retry} />;
  }
  const { totalDiscountRate } = calculatedCosts;
  return (
    <>
      <SummaryTable costs={calculatedCosts} chosen={selectedPackage} quantity={ads.length} />
      {totalDiscountRate > 0 && (
        <>
          <Divider />
          <ZText style={styles.saved}>
            {t("boost_ads_overview.money_saved", {
              args: [percentageFormatted(totalDiscountRate)],
            })}
          </ZText>
        </>
      )}
    </>
  );
}

interface SummaryTableProps {
  costs: CalculatedBoostCosts;
  chosen: Package;
  quantity: number;
}

function SummaryTable({ costs, chosen, quantity }: SummaryTableProps) {
  const { fixedFee, totalCost } = costs;
  const rows = [
    [t("boost_ads_overview.boost_fixed_fee"), "1", fixedFee.amountInEuroFormatted],
    [durationText(chosen), String(quantity), chosen.price.amountInEuroFormatted],
  ];
  return (
    <View>
      <View style={[styles.row, styles.header]}>
        {[t("description"), t("quantity"), t("price")].map((title, column) => (
          <ZText
            key={title}
            type="bodySmall"
            numberOfLines={1}
            style={[columns[column], styles.title]}
          >
            {title}
          </ZText>
        ))}
      </View>
      {rows.map((row) => (
        <View key={row[0]} style={styles.row}>
          {row.map((text, column) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the columns never change
            <ZText key={column} style={columns[column]}>
              {text}
            </ZText>
          ))}
        </View>
      ))}
      <Divider />
      <View style={styles.row}>
        <ZText type="titleMedium" style={styles.total}>
          {t("total")}
        </ZText>
        <ZText type="titleMedium">{totalCost.amountInEuroFormatted}</ZText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: 8, paddingHorizontal: 8, paddingVertical: 10 },
  header: { backgroundColor: grey[100] },
  // Large ones need more than their column's share.
  title: { flexBasis: "auto", color: grey[700] },
  total: { flex: 1 },
  saved: { color: colors.pink, fontWeight: "700" },
  cell: { flexShrink: 1, flexBasis: 0 },
  description: { flexGrow: 2.2 },
  quantity: { flexGrow: 1.2, textAlign: "center" },
  price: { flexGrow: 1.2, textAlign: "right" },
});

const columns = [styles.description, styles.quantity, styles.price].map((column) => [
  styles.cell,
  column,
]);
