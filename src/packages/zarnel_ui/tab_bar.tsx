import { useEffect, useRef } from "react";
import { type ScrollView, StyleSheet } from "react-native";
import { useScreenSize } from "./screen_size";
import { Strip } from "./scrolling/strip";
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

/** The tabs have equal width. Where their labels don't fit, the row scrolls sideways. */
export function TabBar({
  labels,
  selected,
  onSelect,
  height = material.tabBar.height,
  unselectedColor = theme.unselectedLabel.color,
  isSpaced = false,
}: TabBarProps) {
  const { width } = useScreenSize();
  const strip = useRef<Pick<ScrollView, "scrollTo">>(null);
  const places = useRef<number[]>([]);

  useEffect(() => {
    const x = places.current[selected];
    if (x !== undefined) strip.current?.scrollTo({ x: x - neighbour });
  }, [selected]);

  return (
    <Strip ref={strip} role="tablist" style={styles.bar}>
      {labels.map((label, index) => {
        const isSelected = index === selected;
        return (
          <Tappable
            key={label}
            role="tab"
            rippleColor="transparent"
            aria-selected={isSelected}
            onPress={() => onSelect(index)}
            onLayout={({ nativeEvent }) => {
              places.current[index] = nativeEvent.layout.x;
            }}
            style={[
              styles.tab,
              isSpaced && styles.spaced,
              { minHeight: height, minWidth: width / labels.length },
            ]}
          >
            <ZText style={[theme.label, styles.label, !isSelected && { color: unselectedColor }]}>
              {label}
            </ZText>
          </Tappable>
        );
      })}
    </Strip>
  );
}

const theme = zThemeData.tabBarTheme;
/** So much shows of the tab before the selected one. */
const neighbour = 40;

const styles = StyleSheet.create({
  bar: { flexGrow: 0, backgroundColor: colors.white },
  tab: { alignItems: "center", justifyContent: "center", paddingHorizontal: 12 },
  spaced: { borderRightWidth: 4, borderRightColor: colors.background },
  label: { textAlign: "center" },
});
