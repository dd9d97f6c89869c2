import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { hasLargeTexts } from "./screen_size";
import { Tappable } from "./tappable";
import { grey, primary, withOpacity, zarnelColorsPalette } from "./tokens/colors";
import { ZIcon } from "./z_icon";
import { ZText } from "./z_text";

interface BottomTab<Name> {
  name: Name;
  icon: number;
  label: string;
  /** Stands behind the label, or with large texts above it. */
  badge?: ReactNode;
}

interface BottomTabBarProps<Name> {
  tabs: readonly BottomTab<Name>[];
  selected: Name;
  onSelect: (name: Name) => void;
  iconSize: number;
}

/** Chooses among the few views of a page, at its foot. */
export function BottomTabBar<Name extends string | number>({
  tabs,
  selected,
  onSelect,
  iconSize,
}: BottomTabBarProps<Name>) {
  const isHigh = hasLargeTexts();
  return (
    <View role="tablist" style={styles.row}>
      {tabs.map(({ name, icon, label, badge }) => {
        const isSelected = name === selected;
        const color = isSelected ? primary.main : grey.main;
        return (
          <Tappable
            key={name}
            role="tab"
            aria-selected={isSelected}
            onPress={() => onSelect(name)}
            style={[styles.tab, isHigh && styles.high]}
          >
            <View style={styles.above}>
              <ZIcon icon={icon} size={iconSize} color={color} />
              {isHigh && badge}
            </View>
            <ZText type="labelLarge" style={[styles.label, { color }]}>
              {label}
            </ZText>
            {!isHigh && badge}
          </Tappable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  // The shadow falls upwards only: below the bar, the phone's own buttons have their room.
  row: {
    flexDirection: "row",
    backgroundColor: zarnelColorsPalette.white,
    boxShadow: `0 -4px 4px ${withOpacity("#000000", 0.05)}`,
  },
  // A tab with a longer label gets more room, so that it needn't wrap.
  tab: {
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 8,
    minHeight: 56,
    padding: 8,
  },
  high: { flexBasis: 0, flexDirection: "column", gap: 2 },
  above: { flexDirection: "row", alignItems: "center", gap: 8 },
  label: { flexShrink: 1, textAlign: "center" },
});
