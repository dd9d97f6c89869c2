import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { RetryOnError } from "@/packages/zarnel_ui/feedback/retry_on_error";
import { RadioGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { ShimmerEffect } from "@/packages/zarnel_ui/placeholders/shimmer_effect";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { RadioTile } from "../views/radio_tile";
import { BoostPackagePrice } from "./boost_package_price";
import { BoostPackageSelectionCubit } from "./boost_package_selection_cubit";
import { durationText } from "./duration_text";

export function BoostAdPriceOptions() {
  const title = t("boost_page.section_title");
  return (
    <View style={styles.section}>
      <ZText role="heading" aria-level={2} type="titleMedium">
        {title}
      </ZText>
      <RadioGroup label={title} style={styles.options}>
        <Options />
      </RadioGroup>
    </View>
  );
}

function Options() {
  const cubit = useBloc(BoostPackageSelectionCubit);
  const { isInitializing, error, availableBoostPackages, selectedBoostPackage } =
    useBlocState(cubit);
  if (isInitializing) {
    return [1, 2, 3].map((place) => <ShimmerEffect key={place} style={styles.loading} />);
  }
  if (error) {
    const retry = () => void cubit.fetchAvailableBoostPackages();
    return <RetryOnError message={error.message} onRetry={retry} />;
  }
  return availableBoostPackages.map((offered) => (
    <RadioTile
      key={offered.packageType}
      value={offered.packageType}
      groupValue={selectedBoostPackage?.packageType}
      onChanged={(packageType) => cubit.updateSelectedPackage(packageType)}
      label={
        <View style={styles.label}>
          <ZText type="bodyLarge">{durationText(offered)}</ZText>
          <BoostPackagePrice offered={offered} isSelected={offered === selectedBoostPackage} />
        </View>
      }
    />
  ));
}

const styles = StyleSheet.create({
  section: { gap: 16 },
  options: { gap: 12 },
  loading: { height: 70, borderRadius: 8 },
  label: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    columnGap: 12,
    rowGap: 4,
  },
});
