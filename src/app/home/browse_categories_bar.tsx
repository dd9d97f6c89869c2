import { StyleSheet } from "react-native";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import {
  zarnelColorsPalette as colors,
  primary,
  withOpacity,
} from "@/packages/zarnel_ui/tokens/colors";
import { shadow } from "@/packages/zarnel_ui/tokens/material";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface BrowseCategoriesBarProps {
  label: string;
  /** Code point in the icon font. */
  icon: number;
  onTap: () => void;
}

export function BrowseCategoriesBar({ label, icon, onTap }: BrowseCategoriesBarProps) {
  return (
    <Tappable role="link" onPress={onTap} style={styles.bar}>
      <ZIcon icon={icon} size={18} color={colors.secondary} />
      <ZText type="titleSmall" style={styles.label}>
        {label}
      </ZText>
      <ZIcon icon={icons.chevronRight} size={18} color={withOpacity(primary.main, 0.5)} />
    </Tappable>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 56,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingHorizontal: 24,
    paddingVertical: 8,
    backgroundColor: colors.white,
    ...shadow(2, withOpacity(primary.main, 0.15)),
  },
  label: { flex: 1, textAlign: "center" },
});
