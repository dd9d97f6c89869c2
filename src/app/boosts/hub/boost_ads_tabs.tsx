import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { Bubble } from "@/packages/zarnel_ui/cards/bubble";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import {
  zarnelColorsPalette as colors,
  grey,
  withOpacity,
} from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { BoostAdsSpecialsCubit } from "./boost_ads_specials_cubit";

export const tabCount = 3;

interface BoostAdsTabsProps {
  selected: number;
  onSelect: (index: number) => void;
}

/** The tabs of the page about boosts, below its title. */
export function BoostAdsTabs({ selected, onSelect }: BoostAdsTabsProps) {
  const hasFreeBoost = useBlocState(BoostAdsSpecialsCubit, ({ freeBoost }) => !!freeBoost);
  const freeBoosts = useBlocState(
    AuthenticationBloc,
    ({ user }) => user?.indicators.freeAdBoostPromos ?? 0,
  );
  const tabs = [
    { label: t("select_boost_package.boost_ads"), icon: icons.boost },
    { label: "Specials", icon: icons.specials, count: hasFreeBoost ? freeBoosts : 0 },
    { label: t("select_boost_package.boosted_ads"), icon: icons.boostedAds },
  ];
  return (
    <View role="tablist" style={styles.bar}>
      {tabs.map(({ label, icon, count = 0 }, index) => {
        const color = index === selected ? colors.white : withOpacity(colors.white, 0.7);
        return (
          <Tappable
            key={label}
            role="tab"
            aria-selected={index === selected}
            rippleColor={material.ripple.light}
            onPress={() => onSelect(index)}
            style={styles.tab}
          >
            <ZIcon icon={icon} size={16} color={color} />
            <View style={styles.label}>
              <ZText style={[styles.text, { color }]}>{label}</ZText>
              {count > 0 && (
                <Bubble count={count} fontSize={10} isCircle={false} backgroundColor={grey.main} />
              )}
            </View>
          </Tappable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: "row" },
  tab: {
    flex: 1,
    minHeight: 55,
    alignItems: "center",
    gap: 6,
    paddingHorizontal: 4,
    paddingVertical: 8,
  },
  label: { flexDirection: "row", gap: 4 },
  text: { flexShrink: 1, textAlign: "center" },
});
