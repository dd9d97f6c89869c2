import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelBottomButton } from "@/packages/zarnel_ui/buttons/zarnel_bottom_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { useCloseOverlay, useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showEndDrawer } from "@/packages/zarnel_ui/overlays/show_overlay";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { primary, zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { SearchBloc } from "../search_bloc";
import {
  AllSearchFiltersCleared,
  DrawerClosed,
  DrawerOpened,
  SearchFilterUndone,
} from "../search_event";
import { DynamicFilters } from "./dynamic_filters";

export const showSearchFilters = () => showEndDrawer(() => <SearchFiltersDrawer />);

/** Each choice counts at once, while the drawer stays open. */
function SearchFiltersDrawer() {
  const close = useCloseOverlay();
  const search = useBloc(SearchBloc);
  const { searchResult, isLoading, showUndo, showClearAll } = useBlocState(SearchBloc);
  const { top, bottom } = useSafeAreaInsets();

  useEffect(() => {
    search.add(new DrawerOpened());
    return () => search.add(new DrawerClosed());
  }, [search]);

  return (
    <View style={[styles.drawer, { paddingTop: top, paddingBottom: bottom }]}>
      <ZText {...useOverlayTitle()} type="titleMedium" style={styles.title}>
        {t("filters")}
      </ZText>
      <DynamicFilters />
      <View style={styles.foot}>
        <View style={styles.actions}>
          {showUndo && !isLoading && (
            <Action
              icon={icons.undo}
              label={t("undo")}
              onPress={() => search.add(new SearchFilterUndone())}
            />
          )}
          {showClearAll && (
            <Action
              icon={icons.clear}
              label={t("clear_all_filters")}
              onPress={() => search.add(new AllSearchFiltersCleared())}
              isAtEnd
            />
          )}
        </View>
        <ZarnelBottomButton
          label={t("show_results", { args: [searchResult.docCountFormatted] })}
          isLoading={isLoading}
          isAlwaysTappable
          onPress={() => close()}
        />
      </View>
    </View>
  );
}

interface ActionProps {
  icon: number;
  label: string;
  onPress: () => void;
  isAtEnd?: boolean;
}

function Action({ icon, label, onPress, isAtEnd }: ActionProps) {
  return (
    <Tappable onPress={onPress} style={[styles.action, isAtEnd && styles.atEnd]}>
      <ZIcon icon={icon} size={16} color={primary.main} />
      <ZText type="labelLarge" style={styles.actionText}>
        {label}
      </ZText>
    </Tappable>
  );
}

const styles = StyleSheet.create({
  drawer: { flex: 1 },
  title: { paddingHorizontal: 16, paddingVertical: 16 },
  foot: { backgroundColor: zarnelColorsPalette.white },
  actions: {
    flexDirection: "row",
    flexWrap: "wrap",
    minHeight: 48,
    borderTopWidth: 1,
    borderColor: zarnelColorsPalette.divider,
  },
  action: {
    flexShrink: 1,
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    minHeight: 48,
    paddingHorizontal: 16,
  },
  atEnd: { marginLeft: "auto" },
  actionText: { flexShrink: 1, color: primary.main },
});
