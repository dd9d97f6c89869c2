import { t } from "@/app/common/t";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { ZarnelOutlinedButton } from "@/packages/zarnel_ui/buttons/zarnel_outlined_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";

interface FollowButtonProps {
  isFollowing: boolean;
  isLoading: boolean;
  onPress?: () => void;
}

export function FollowButton({ isFollowing, ...button }: FollowButtonProps) {
  return isFollowing ? (
    <ZarnelOutlinedButton
      {...button}
      isSmall
      label={t("following")}
      icon={icons.heartFilled}
      iconColor={zarnelColorsPalette.secondary}
    />
  ) : (
    <ZarnelActionButton {...button} isSmall label={t("follow")} icon={icons.heart} />
  );
}
