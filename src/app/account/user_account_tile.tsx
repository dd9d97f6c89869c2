import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { zThemeData } from "@/packages/zarnel_ui/tokens/theme";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface UserAccountTileProps {
  title: string;
  onTap: () => void;
  children?: ReactNode;
}

export function UserAccountTile({ title, onTap, children }: UserAccountTileProps) {
  return (
    <Tappable role="link" onPress={onTap} style={styles.tile}>
      <View style={styles.words}>
        <ZText type="titleSmall" style={styles.title}>
          {title}
        </ZText>
        {children}
      </View>
      <ZIcon icon={icons.chevronRight} size={14} color={zThemeData.listTileTheme.iconColor} />
    </Tappable>
  );
}

interface LeavingTileProps {
  title: string;
  icon?: number;
  onTap: () => void;
}

export function LeavingTile({ title, icon, onTap }: LeavingTileProps) {
  return (
    <Tappable onPress={onTap} style={styles.tile}>
      <ZText type="titleSmall" style={[styles.words, styles.leaving]}>
        {title}
      </ZText>
      {icon !== undefined && <ZIcon icon={icon} size={18} color={colors.error} />}
    </Tappable>
  );
}

const { minHeight, gap } = material.listTile;

const styles = StyleSheet.create({
  tile: {
    ...zThemeData.listTileTheme.container,
    flexDirection: "row",
    alignItems: "center",
    gap,
    minHeight,
    paddingVertical: 8,
  },
  words: { flex: 1, flexDirection: "row", alignItems: "center", gap: 8 },
  title: { flexShrink: 1, fontWeight: "500", color: colors.darkBlue },
  leaving: { fontWeight: "600", color: colors.error },
});
