import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { IncrementDecrementWidget } from "@/packages/zarnel_ui/inputs/increment_decrement_widget";
import { BoostOption } from "../packages/boost_option";
import { durationText } from "../packages/duration_text";
import { Hint } from "../views/hint";
import { Section } from "../views/section";
import { BoostAdsOverviewCubit } from "./boost_ads_overview_cubit";

export function SelectBoostPackage() {
  const cubit = useBloc(BoostAdsOverviewCubit);
  const { availableBoostPackages, selectedPackage, isInitializing } = useBlocState(cubit);
  if (!selectedPackage) return null;
  const choose = (index: number) => {
    const chosen = availableBoostPackages[index];
    if (chosen) cubit.updateSelectedPackage(chosen);
  };
  const emoji = BoostOption[selectedPackage.packageType];
  return (
    <Section title={t("boost_ads_overview.duration")}>
      <IncrementDecrementWidget
        options={availableBoostPackages}
        currentIndex={availableBoostPackages.indexOf(selectedPackage)}
        label={`${durationText(selectedPackage)} ${emoji}`.trim()}
        onChanged={isInitializing ? undefined : choose}
      />
      <Hint text={t("boost_ads_overview.add_more_ads_banner")} />
    </Section>
  );
}
