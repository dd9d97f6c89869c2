import { RefreshControl, type RefreshControlProps } from "react-native";
import { zThemeData } from "../tokens/theme";
import type { PullToRefreshProps } from "./pull_to_refresh_props";

/** What a list is pulled down against. */
export function PullToRefresh({
  isRefreshing,
  onRefresh,
  ...fromTheList
}: PullToRefreshProps & Partial<RefreshControlProps>) {
  return (
    <RefreshControl
      {...fromTheList}
      refreshing={isRefreshing}
      onRefresh={onRefresh}
      colors={[zThemeData.progressIndicatorThemeData.color]}
    />
  );
}
