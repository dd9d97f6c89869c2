import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Bubble } from "@/packages/zarnel_ui/cards/bubble";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { zThemeData } from "@/packages/zarnel_ui/tokens/theme";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface NavMenuOptionProps {
  label: string;
  leading: ReactNode;
  /** How much waits there. */
  badgeCount?: number;
  /** Off where the option opens something outside the app's own pages. */
  hasArrow?: boolean;
  onTap: () => void;
}

export function NavMenuOption({
  label,
  leading,
  badgeCount = 0,
  hasArrow = true,
  onTap,
}: NavMenuOptionProps) {
  return (
    <Tappable role="link" onPress={onTap} style={styles.tile}>
      {leading}
      <View style={styles.title}>
        <ZText type="labelLarge" style={styles.label}>
          {label}
        </ZText>
        {badgeCount > 0 && (
          <Bubble
            count={badgeCount}
            fontSize={12}
            isCircle={false}
            backgroundColor={colors.error}
          />
        )}
      </View>
      {hasArrow && <ZIcon icon={icons.forward} size={16} color={grey[500]} />}
    </Tappable>
  );
}

export function UserMenuIcon({ icon, color = grey[500] }: { icon: number; color?: string }) {
  return <ZIcon icon={icon} size={16} color={color} />;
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
  title: { flex: 1, flexDirection: "row", alignItems: "center", gap: 10 },
  label: { flexShrink: 1, fontWeight: "500", color: grey.main },
});
