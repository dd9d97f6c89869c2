import { t } from "@/app/common/t";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { ManageAdsTab } from "@/core/data/models/own_listings";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { BottomTabBar } from "@/packages/zarnel_ui/bottom_tab_bar";
import { Bubble } from "@/packages/zarnel_ui/cards/bubble";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";

interface SelectorProps {
  current: ManageAdsTab;
  onSelect: (tab: ManageAdsTab) => void;
}

/** The number tells how many listings wait for a change by their owner. */
export function MyAdsBottomNavigationSelector({ current, onSelect }: SelectorProps) {
  const pausedAds = useBlocState(AuthenticationBloc, ({ user }) => user?.indicators.pausedAds ?? 0);
  const waiting = pausedAds > 0 && (
    <Bubble
      count={pausedAds}
      fontSize={12}
      isCircle
      backgroundColor={zarnelColorsPalette.secondary}
    />
  );
  return (
    <BottomTabBar
      tabs={[
        { name: "active", icon: icons.play, label: t("active_ads") },
        { name: "disabled", icon: icons.pause, label: t("disabled_ads"), badge: waiting },
      ]}
      selected={current}
      onSelect={onSelect}
      iconSize={18}
    />
  );
}
