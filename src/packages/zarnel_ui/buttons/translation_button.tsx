import { StyleSheet } from "react-native";
import { lookup } from "@/packages/localization/localization";
import { icons } from "../icons";
import { Tappable } from "../tappable";
import { zarnelColorsPalette as colors } from "../tokens/colors";
import { ZIcon } from "../z_icon";
import { ZText } from "../z_text";
import { ZarnelActionButton } from "./zarnel_action_button";

interface TranslationButtonProps {
  isLoading: boolean;
  isTranslationHidden: boolean;
  onTap: () => void;
  /** Shows a small link instead of a button. */
  isInline: boolean;
}

export function TranslationButton({
  isLoading,
  isTranslationHidden,
  onTap,
  isInline,
}: TranslationButtonProps) {
  const label = lookup(isTranslationHidden ? "see_translation" : "hide_translation");
  if (isInline) {
    return (
      <Tappable onPress={onTap} hitSlop={15} style={styles.inline}>
        <ZIcon icon={icons.translate} size={14} color={colors.link} />
        <ZText type="bodySmall" style={styles.label}>
          {label}
        </ZText>
      </Tappable>
    );
  }
  return (
    <ZarnelActionButton
      label={label}
      icon={icons.translate}
      backgroundColor={colors.background}
      disabledBackgroundColor={colors.background}
      foregroundColor={colors.link}
      progressColor={colors.link}
      isSmall
      isLoading={isLoading}
      onPress={onTap}
    />
  );
}

const styles = StyleSheet.create({
  inline: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "flex-start",
    gap: 6,
    borderRadius: 4,
  },
  label: { flexShrink: 1, color: colors.link },
});
