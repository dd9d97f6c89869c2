import { t } from "@/app/common/t";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { FloatingButton } from "./floating_button";

export function MenuButton({ onPress }: { onPress: () => void }) {
  return (
    <FloatingButton label={t("menu")} color={colors.secondary} onPress={onPress}>
      <ZIcon icon={icons.menu} color={colors.white} />
    </FloatingButton>
  );
}
