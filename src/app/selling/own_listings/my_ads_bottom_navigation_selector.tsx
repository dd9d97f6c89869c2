import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { t } from "@/app/common/t";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { ManageAdsTab } from "@/core/data/models/own_listings";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { Bubble } from "@/packages/zarnel_ui/cards/bubble";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, grey, primary } from "@/packages/zarnel_ui/tokens/colors";
import { shadow } from "@/packages/zarnel_ui/tokens/material";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface SelectorProps {
  current: ManageAdsTab;
  onSelect: (tab: ManageAdsTab) => void;
}

const tabs = [
  { tab: "active", icon: icons.play, label: "active_ads" },
  { tab: "disabled", icon: icons.pause, label: "disabled_ads" },
] as const;

/** At the foot of the page. The number tells how many listings wait for a change by their owner. */
export function MyAdsBottomNavigationSelector({ current, onSelect }: SelectorProps) {
  const { bottom } = useSafeAreaInsets();
  const pausedAds = useBlocState(AuthenticationBloc, ({ user }) => user?.indicators.pausedAds ?? 0);
  return (
    <View role="tablist" style={[styles.row, { paddingBottom: bottom }]}>
      {tabs.map(({ tab, icon, label }) => {
        const isSelected = tab === current;
        const color = isSelected ? primary.main : grey.main;
        return (
          <Tappable
            key={tab}
            role="tab"
            aria-selected={isSelected}
            onPress={() => onSelect(tab)}
            style={styles.tab}
          >
            <ZIcon icon={icon} size={18} color={color} />
            <ZText type="labelLarge" style={[styles.label, { color }]}>
              {t(label)}
            </ZText>
            {tab === "disabled" && pausedAds > 0 && (
              <Bubble count={pausedAds} fontSize={12} isCircle backgroundColor={colors.secondary} />
            )}
          </Tappable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", backgroundColor: colors.white, ...shadow(8) },
  tab: {
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 8,
    minHeight: 56,
    padding: 8,
  },
  label: { flexShrink: 1, textAlign: "center" },
});
