import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";

/** The small cross that takes something off a card. */
export function CardDeleteButton({ onTap }: { onTap: () => void }) {
  return (
    <Tappable label={t("delete")} onPress={onTap} hitSlop={12} style={styles.button}>
      <ZIcon icon={icons.cross} size={14} color={colors.white} />
    </Tappable>
  );
}

const styles = StyleSheet.create({
  button: { padding: 4, borderRadius: 11, alignSelf: "flex-start", backgroundColor: colors.border },
});
