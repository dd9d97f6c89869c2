/*
 * Renders an icon button that passes the given link to shareLink when pressed. The icon has no
 * text beside it, so the translated word goes to Tappable as its label.
 */
import { shareLink } from "@/app/common/share_link";
import { t } from "@/app/common/t";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { actionBox } from "./action_box";

export function ShareButton({ link }: { link: string }) {
  return (
    <Tappable label={t("share")} onPress={() => shareLink(link)} style={actionBox}>
      <ZIcon icon={icons.share} size={22} color={colors.secondary} />
    </Tappable>
  );
}
