import { StyleSheet, View } from "react-native";
import { Tappable } from "./tappable";
import { zarnelColorsPalette as colors } from "./tokens/colors";
import { material } from "./tokens/material";
import { zThemeData } from "./tokens/theme";
import { ZText } from "./z_text";

interface TabBarProps {
  labels: readonly string[];
  selected: number;
  /** Also told when the selected tab is tapped again. */
  onSelect: (index: number) => void;
  height?: number;
  unselectedColor?: string;
  /** Leaves some room after each tab. */
  isSpaced?: boolean;
}

/** A row of tabs of equal width. */
export function TabBar({
  labels,
  selected,
  onSelect,
  height = material.tabBar.height,
  unselectedColor = theme.unselectedLabel.color,
  isSpaced = false,
}: TabBarProps) {
  return (
    <View role="tablist" style={styles.bar}>
      {labels.map((label, index) => {
        const isSelected = index === selected;
        return (
          <Tappable
            key={label}
            role="tab"
            rippleColor="transparent"
            aria-selected={isSelected}
            onPress={() => onSelect(index)}
            style={[styles.tab, isSpaced && styles.spaced, { minHeight: height }]}
          >
            <ZText
              numberOfLines={2}
              style={[theme.label, styles.label, !isSelected && { color: unselectedColor }]}
            >
              {label}
            </ZText>
          </Tappable>
        );
      })}
    </View>
  );
}

const theme = zThemeData.tabBarTheme;

const styles = StyleSheet.create({
  bar: { flexDirection: "row", backgroundColor: colors.white },
  tab: { flex: 1, alignItems: "center", justifyContent: "center", paddingHorizontal: 4 },
  spaced: { borderRightWidth: 4, borderRightColor: colors.background },
  label: { textAlign: "center" },
});
