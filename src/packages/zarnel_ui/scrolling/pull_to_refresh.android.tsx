import { RefreshControl, type RefreshControlProps } from "react-native";
import { zThemeData } from "../tokens/theme";
import type { PullToRefreshProps } from "./pull_to_refresh_props";

/** The list is pulled down against this. */
export function PullToRefresh({
  isEnabled,
  isRefreshing,
  onRefresh,
  ...fromTheList
}: PullToRefreshProps & Partial<RefreshControlProps>) {
  return (
    <RefreshControl
      {...fromTheList}
      enabled={isEnabled}
      refreshing={isRefreshing}
      onRefresh={onRefresh}
      colors={[zThemeData.progressIndicatorThemeData.color]}
    />
  );
}
