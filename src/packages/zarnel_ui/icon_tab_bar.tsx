import { type ReactNode, useEffect, useRef } from "react";
import { type ScrollView, StyleSheet, View } from "react-native";
import { useScreenSize } from "./screen_size";
import { Strip } from "./scrolling/strip";
import { Tappable } from "./tappable";
import { zarnelColorsPalette as colors, withOpacity } from "./tokens/colors";
import { material } from "./tokens/material";
import { ZIcon } from "./z_icon";
import { type PicturePath, ZPicture } from "./z_picture";
import { ZText } from "./z_text";

interface IconTab {
  label: string;
  /** A code point of the icon font, or the path of a picture. */
  icon: number | PicturePath;
  /** Stands after the label. */
  badge?: ReactNode;
}

interface IconTabBarProps {
  tabs: readonly IconTab[];
  selected: number;
  onSelect: (index: number) => void;
}

export function IconTabBar({ tabs, selected, onSelect }: IconTabBarProps) {
  const { width } = useScreenSize();
  const strip = useRef<Pick<ScrollView, "scrollTo">>(null);
  const places = useRef<number[]>([]);
  const bring = (index: number) => {
    const x = places.current[index];
    if (x !== undefined) strip.current?.scrollTo({ x: x - neighbour });
  };
  useEffect(() => bring(selected));

  return (
    <Strip ref={strip} role="tablist" style={styles.bar}>
      {tabs.map(({ label, icon, badge }, index) => {
        const isSelected = index === selected;
        const color = isSelected ? colors.white : withOpacity(colors.white, 0.7);
        return (
          <Tappable
            key={label}
            role="tab"
            aria-selected={isSelected}
            rippleColor={material.ripple.light}
            onPress={() => onSelect(index)}
            onLayout={({ nativeEvent }) => {
              places.current[index] = nativeEvent.layout.x;
              if (isSelected) bring(index);
            }}
            style={[styles.tab, { minWidth: width / tabs.length }]}
          >
            {typeof icon === "number" ? (
              <ZIcon icon={icon} size={iconSize} color={color} />
            ) : (
              <ZPicture
                path={icon}
                width={iconSize}
                height={iconSize}
                style={!isSelected && styles.paler}
              />
            )}
            <View style={styles.label}>
              <ZText type="bodyLarge" style={{ color }}>
                {label}
              </ZText>
              {badge}
            </View>
          </Tappable>
        );
      })}
    </Strip>
  );
}

const iconSize = 16;
/** So much shows of the tab before the selected one. */
const neighbour = 40;

const styles = StyleSheet.create({
  bar: { flexGrow: 0 },
  tab: {
    minHeight: 55,
    alignItems: "center",
    justifyContent: "center",
    gap: 8,
    paddingHorizontal: 8,
    paddingVertical: 6,
  },
  paler: { opacity: 0.7 },
  label: { flexDirection: "row", gap: 5 },
});
