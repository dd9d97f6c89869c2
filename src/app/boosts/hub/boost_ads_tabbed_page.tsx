import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useOwnBack } from "@/app/routing/use_page";
import { useTabTravel } from "@/app/routing/use_tab_travel";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { RefreshIndicators } from "@/app/session/authentication_event";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { SidewaysSwipe } from "@/packages/zarnel_ui/scrolling/sideways_swipe";
import { LateView, SideBySide } from "@/packages/zarnel_ui/side_by_side";
import { mainTheme } from "@/packages/zarnel_ui/tokens/theme";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { BoostAdsSpecialsCubit } from "./boost_ads_specials_cubit";
import { BoostAdsSpecialsTab } from "./boost_ads_specials_tab";
import { BoostAdsTabs, tabCount } from "./boost_ads_tabs";
import { BoostedAdsTab } from "./boosted_ads_tab";
import { SelectBoostPackageTab } from "./select_boost_package_tab";

export function BoostAdsTabbedPage({ initialTabIndex = 0 }: { initialTabIndex?: number }) {
  const create = provide(BoostAdsSpecialsCubit, (read) => {
    read(AuthenticationBloc).add(new RefreshIndicators());
    return new BoostAdsSpecialsCubit();
  });
  return (
    <Provide all={[create]}>
      <BoostAds initial={Math.min(initialTabIndex, tabCount - 1)} />
    </Provide>
  );
}

function BoostAds({ initial }: { initial: number }) {
  const [tab, setTab] = useState(initial);
  const specials = useBloc(BoostAdsSpecialsCubit);
  const { select, goBack } = useTabTravel({
    tab,
    show: setTab,
    count: tabCount,
    argument: "initialTabIndex",
  });
  useOwnBack(() => {
    // Whoever left now wouldn't hear what became of the boost.
    if (!specials.state.isBoosting) goBack();
  });

  return (
    <View style={styles.page}>
      <ZAppBar
        title={t("select_boost_package.boost_ads")}
        bottom={<BoostAdsTabs selected={tab} onSelect={select} />}
      />
      <SidewaysSwipe
        onSwipe={(direction) => select(direction === "left" ? tab + 1 : tab - 1)}
        style={styles.tabs}
      >
        <SideBySide shown={tab}>
          <LateView isShown={tab === 0}>
            <SelectBoostPackageTab onSpecials={() => select(1)} />
          </LateView>
          <LateView isShown={tab === 1}>
            <BoostAdsSpecialsTab />
          </LateView>
          <LateView isShown={tab === 2}>
            <BoostedAdsTab onBoostAds={() => select(0)} />
          </LateView>
        </SideBySide>
      </SidewaysSwipe>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: mainTheme.scaffoldBackgroundColor },
  tabs: { flex: 1 },
});
