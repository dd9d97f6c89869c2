import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from "react-native";
import { icons } from "../icons";
import { Tappable } from "../tappable";
import { zarnelColorsPalette as colors } from "../tokens/colors";
import { material } from "../tokens/material";
import { zThemeData } from "../tokens/theme";
import { ZIcon } from "../z_icon";
import { ZText } from "../z_text";

interface TileProps {
  value: boolean;
  /** Without it the tile can't be changed. */
  onChanged?: (value: boolean) => void;
  isDense?: boolean;
  /** The room around box and title: `{ padding: 0 }`. */
  contentPadding?: ViewStyle;
  /** Names the box for screen readers, where the title has no text. */
  label?: string;
}

interface ZCheckboxListTileProps extends TileProps {
  title: ReactNode;
}

export function ZCheckboxListTile({
  value,
  onChanged,
  title,
  isDense = false,
  contentPadding,
  label,
}: ZCheckboxListTileProps) {
  return (
    <Tappable
      role="checkbox"
      label={label}
      aria-checked={value}
      onPress={onChanged && (() => onChanged(!value))}
      style={[styles.tile, isDense && styles.dense, contentPadding]}
    >
      <View style={[styles.box, { backgroundColor: fillColor({ selected: value }) }]}>
        {value && <ZIcon icon={icons.check} size={12} color={checkColor} />}
      </View>
      <View style={styles.title}>{title}</View>
    </Tappable>
  );
}

interface ZarnelCheckboxTileProps extends TileProps {
  title: string;
  titleStyle?: StyleProp<TextStyle>;
}

/** A box to tick with a text, which stands out while it is ticked. */
export function ZarnelCheckboxTile({ title, titleStyle, ...tile }: ZarnelCheckboxTileProps) {
  return (
    <ZCheckboxListTile
      {...tile}
      title={
        <ZText style={[zThemeData.listTileTheme.text, tile.value && styles.ticked, titleStyle]}>
          {title}
        </ZText>
      }
    />
  );
}

const { box, fillColor, checkColor } = zThemeData.checkboxThemeData;
const { minHeight, denseMinHeight, gap } = material.listTile;
const { size } = material.checkbox;

const styles = StyleSheet.create({
  tile: {
    flexDirection: "row",
    alignItems: "center",
    gap,
    minHeight,
    paddingVertical: 8,
    ...zThemeData.listTileTheme.container,
  },
  dense: { minHeight: denseMinHeight, paddingVertical: 4 },
  box: { ...box, width: size, height: size, alignItems: "center", justifyContent: "center" },
  title: { flex: 1 },
  ticked: { color: colors.link },
});
