import { t } from "@/app/common/t";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { Bubble } from "@/packages/zarnel_ui/cards/bubble";
import { IconTabBar } from "@/packages/zarnel_ui/icon_tab_bar";
import { icons } from "@/packages/zarnel_ui/icons";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { BoostAdsSpecialsCubit } from "./boost_ads_specials_cubit";

export const tabCount = 3;

interface BoostAdsTabsProps {
  selected: number;
  onSelect: (index: number) => void;
}

/** The number tells how many free boosts are left. */
export function BoostAdsTabs(choice: BoostAdsTabsProps) {
  const hasFreeBoost = useBlocState(BoostAdsSpecialsCubit, ({ freeBoost }) => !!freeBoost);
  const freeBoosts = useBlocState(
    AuthenticationBloc,
    ({ user }) => user?.indicators.freeAdBoostPromos ?? 0,
  );
  const left = hasFreeBoost && freeBoosts > 0 && (
    <Bubble count={freeBoosts} fontSize={10} isCircle={false} backgroundColor={grey.main} />
  );
  return (
    <IconTabBar
      {...choice}
      tabs={[
        { label: t("select_boost_package.boost_ads"), icon: icons.boost },
        { label: "Specials", icon: icons.specials, badge: left },
        { label: t("select_boost_package.boosted_ads"), icon: icons.boostedAds },
      ]}
    />
  );
}
