import { useLayoutEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { FloatingNavigationMenu } from "@/app/menu/navigation_menu/floating_navigation_menu";
import type { ManageAdsTab } from "@/core/data/models/own_listings";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { SideBySide } from "@/packages/zarnel_ui/side_by_side";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ActiveAdsTab } from "./active_ads_tab";
import { DisabledAdsTab } from "./disabled_ads_tab";
import { GetAllAds, ManageAdsBloc } from "./manage_ads_bloc";
import { ManageAdsTabBloc, UpdateTab } from "./manage_ads_tab_bloc";
import { MyAdsBottomNavigationSelector } from "./my_ads_bottom_navigation_selector";
import { SearchField } from "./search_field";

/** The page has a tab for the listings that others see, and one for those that they don't. */
export function ManageAdsPage({ tab }: { tab?: ManageAdsTab }) {
  const manageAds = useBloc(ManageAdsBloc);
  // The page is first seen once the listings are on their way.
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

  const search = tab === "active" && !isSearching && (
    <IconButton
      icon={icons.search}
      label={t("search_on_ads")}
      color={colors.white}
      onPress={() => setIsSearching(true)}
    />
  );
  return (
    <View style={styles.page}>
      <ZAppBar title={t("my_ads")} actions={search} />
      <View style={styles.body}>
        <FloatingNavigationMenu hasConversations />
        <SideBySide shown={tab === "active" ? 0 : 1}>
          <View style={styles.body}>
            {isSearching && <SearchField onCleared={() => setIsSearching(false)} />}
            <ActiveAdsTab />
          </View>
          <DisabledAdsTab />
        </SideBySide>
      </View>
      <MyAdsBottomNavigationSelector
        current={tab}
        onSelect={(next) => tabBloc.add(new UpdateTab(next))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  body: { flex: 1 },
});
