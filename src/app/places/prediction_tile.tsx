import { StyleSheet } from "react-native";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface PredictionTileProps {
  text: string;
  icon?: number;
  iconColor?: string;
  onTap: () => void;
}

export function PredictionTile({
  text,
  icon = icons.place,
  iconColor = grey[700],
  onTap,
}: PredictionTileProps) {
  return (
    <Tappable onPress={onTap} style={styles.tile}>
      <ZIcon icon={icon} color={iconColor} />
      <ZText type="titleSmall" style={styles.text}>
        {text}
      </ZText>
    </Tappable>
  );
}

const { denseMinHeight, gap } = material.listTile;

const styles = StyleSheet.create({
  tile: {
    flexDirection: "row",
    alignItems: "center",
    gap,
    minHeight: denseMinHeight,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  text: { flex: 1 },
});
