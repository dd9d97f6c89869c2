import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import {
  AppConfigurationBloc,
  type AppConfigurationState,
} from "@/app/configuration/app_configuration_bloc";
import { push } from "@/app/routing/app_router";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { viewOnDemand } from "@/packages/on_demand/view_on_demand";
import { icons } from "@/packages/zarnel_ui/icons";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { BrowseCategoriesBar } from "./browse_categories_bar";
import { ExtendedPaginatedListings } from "./extended_paginated_listings";
import { PersonalFeedTabView, TrendingFeedTabView } from "./feed_tab_views";
import { HomeBloc, type HomeState } from "./home_bloc";
import { HomeSliders } from "./home_sliders";
import { RecentlySold } from "./recently_sold";

const NearbyFeedTabView = viewOnDemand(
  () => import("./nearby_feed_tab_view"),
  "NearbyFeedTabView",
  () => <Spinner />,
);

const TimelineTabView = viewOnDemand(
  () => import("./timeline/timeline_tab_view"),
  "TimelineTabView",
  () => <Spinner />,
);

const personalFeed = 1;

const isLoaded = (state: HomeState) => state.isLoaded;

export function HomeBody() {
  const areFeedsShown = useBlocState(HomeBloc, isLoaded);
  const hasSellerFeed = useSellerFeed();
  const [selected, select] = useState(personalFeed);

  const tabs = [
    { label: t("home_tab_trending"), view: <TrendingFeedTabView /> },
    { label: t("home_tab_personal_feed"), view: <PersonalFeedTabView /> },
    hasSellerFeed
      ? { label: t("timeline_tab.title"), view: <TimelineTabView /> }
      : { label: t("home_tab_nearby"), view: <NearbyFeedTabView /> },
  ];
  return (
    <ExtendedPaginatedListings
      header={<Header />}
      tabs={areFeedsShown ? tabs : undefined}
      selected={selected}
      onSelect={select}
    />
  );
}

function Header() {
  return (
    <View style={styles.header}>
      <BrowseCategoriesBar
        label={t("browse_categories")}
        icon={icons.categories}
        onTap={() => push("/categories")}
      />
      <HomeSliders />
      <RecentlySold />
    </View>
  );
}

const sellerFeedOf = ({ configuration }: AppConfigurationState) => configuration?.sellerFeed;

/** While the configuration loads again, the last answer holds. */
function useSellerFeed(): boolean {
  const now = useBlocState(AppConfigurationBloc, sellerFeedOf);
  const [last, setLast] = useState(false);
  if (now !== undefined && now !== last) setLast(now);
  return now ?? last;
}

const styles = StyleSheet.create({ header: { paddingBottom: 6 } });
