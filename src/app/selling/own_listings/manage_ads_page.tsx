import { useLayoutEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { FloatingNavigationMenu } from "@/app/common/navigation_menu/floating_navigation_menu";
import { t } from "@/app/common/t";
import type { ManageAdsTab } from "@/core/data/models/own_listings";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { MovingView, moves } from "@/packages/zarnel_ui/motion/moving_view";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ActiveAdsTab } from "./active_ads_tab";
import { DisabledAdsTab } from "./disabled_ads_tab";
import { GetAllAds, ManageAdsBloc } from "./manage_ads_bloc";
import { ManageAdsTabBloc, UpdateTab } from "./manage_ads_tab_bloc";
import { MyAdsBottomNavigationSelector } from "./my_ads_bottom_navigation_selector";
import { SearchField } from "./search_field";

/** What the signed-in person sells: the listings that others see, and those that they don't. */
export function ManageAdsPage({ tab }: { tab?: ManageAdsTab }) {
  const manageAds = useBloc(ManageAdsBloc);
  // The page is first seen once they are on their way.
  useLayoutEffect(() => manageAds.add(new GetAllAds()), [manageAds]);
  return (
    <Provide all={[provide(ManageAdsTabBloc, () => new ManageAdsTabBloc(tab))]}>
      <Tabs />
    </Provide>
  );
}

function Tabs() {
  const tabBloc = useBloc(ManageAdsTabBloc);
  const tab = useBlocState(ManageAdsTabBloc);
  const [isSearching, setIsSearching] = useState(false);
  const [shown, setShown] = useState<{ tab: ManageAdsTab; hasChanged: boolean }>({
    tab,
    hasChanged: false,
  });
  if (shown.tab !== tab) setShown({ tab, hasChanged: true });

  const search = tab === "active" && !isSearching && (
    <IconButton
      icon={icons.search}
      label={t("search_on_ads")}
      color={colors.white}
      onPress={() => setIsSearching(true)}
    />
  );
  const motionFor = (from: typeof fromTheLeft) => (shown.hasChanged ? from : undefined);
  return (
    <View style={styles.page}>
      <ZAppBar title={t("my_ads")} actions={search} />
      <View style={styles.body}>
        <FloatingNavigationMenu hasConversations />
        <MovingView
          motion={motionFor(fromTheLeft)}
          style={[styles.tab, tab !== "active" && styles.hidden]}
        >
          {isSearching && <SearchField onCleared={() => setIsSearching(false)} />}
          <ActiveAdsTab />
        </MovingView>
        <MovingView
          motion={motionFor(fromTheRight)}
          style={[styles.tab, tab !== "disabled" && styles.hidden]}
        >
          <DisabledAdsTab />
        </MovingView>
      </View>
      <MyAdsBottomNavigationSelector
        current={tab}
        onSelect={(next) => tabBloc.add(new UpdateTab(next))}
      />
    </View>
  );
}

const slide = (from: string) =>
  moves({
    frames: { from: { transform: `translateX(${from})` }, to: { transform: "translateX(0px)" } },
    ms: 300,
    curve: "ease-in-out",
    isOnce: true,
  });
const fromTheLeft = slide("-100%");
const fromTheRight = slide("100%");

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  body: { flex: 1, overflow: "hidden" },
  tab: { flex: 1 },
  hidden: { display: "none" },
});
