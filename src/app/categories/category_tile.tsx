import { StyleSheet, View } from "react-native";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { Divider } from "@/packages/zarnel_ui/divider";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { zThemeData } from "@/packages/zarnel_ui/tokens/theme";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface CategoryTileProps {
  title: string;
  subtitle?: string;
  iconUrl?: string;
  isDense?: boolean;
  hasChevron?: boolean;
  isIndented?: boolean;
  onTap?: () => void;
}

export function CategoryTile({
  title,
  subtitle,
  iconUrl,
  isDense = false,
  hasChevron = false,
  isIndented = false,
  onTap,
}: CategoryTileProps) {
  const Row = onTap ? Tappable : View;
  return (
    <View>
      <Row
        {...(onTap && { role: "link", onPress: onTap })}
        style={[styles.row, isDense && styles.dense, isIndented && styles.indented]}
      >
        {iconUrl && <NetworkPicture url={iconUrl} fit="contain" style={styles.icon} />}
        <View style={styles.texts}>
          <ZText type={isIndented ? "bodyLarge" : "titleSmall"} style={!isIndented && styles.title}>
            {title}
          </ZText>
          {subtitle && (
            <ZText type={isDense ? "bodySmall" : "bodyMedium"} style={!isDense && styles.subtitle}>
              {subtitle}
            </ZText>
          )}
        </View>
        {hasChevron && <ZIcon icon={icons.forward} size={28} color={grey[500]} />}
      </Row>
      <Divider />
    </View>
  );
}

const { minHeight, denseMinHeight } = material.listTile;

const styles = StyleSheet.create({
  row: {
    ...zThemeData.listTileTheme.container,
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    minHeight,
    paddingVertical: 8,
  },
  dense: { minHeight: denseMinHeight, paddingVertical: 4 },
  indented: { paddingHorizontal: 24 },
  icon: { width: 32, height: 32, margin: 8 },
  texts: { flex: 1 },
  title: { color: grey.main, fontWeight: "600" },
  subtitle: { color: grey[700] },
});
