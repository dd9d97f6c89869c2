import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";

interface CardDeleteButtonProps {
  /** The name of what is deleted. */
  name: string;
  onTap: () => void;
}

export function CardDeleteButton({ name, onTap }: CardDeleteButtonProps) {
  return (
    <Tappable label={`${t("delete")}: ${name}`} onPress={onTap} hitSlop={12} style={styles.button}>
      <ZIcon icon={icons.cross} size={14} color={colors.white} />
    </Tappable>
  );
}

const styles = StyleSheet.create({
  button: { padding: 4, borderRadius: 11, alignSelf: "flex-start", backgroundColor: colors.border },
});
