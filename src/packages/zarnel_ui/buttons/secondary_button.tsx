import { primary } from "../tokens/colors";
import type { ButtonProps } from "./button_surface";
import { ZarnelActionButton } from "./zarnel_action_button";
import { ZarnelOutlinedButton } from "./zarnel_outlined_button";

interface SecondaryButtonProps extends Omit<ButtonProps, "isLoading"> {
  isFullWidth?: boolean;
  fontColor?: string;
}

interface OutlinedSecondaryButtonProps extends SecondaryButtonProps {
  /** Draws border and label in red. */
  isSelected?: boolean;
}

function FilledSecondaryButton({
  isFullWidth = false,
  fontColor,
  ...button
}: SecondaryButtonProps) {
  return (
    <ZarnelActionButton
      {...button}
      backgroundColor={primary.main}
      disabledBackgroundColor={primary.main}
      foregroundColor={fontColor}
      isSmall
      isCompact={!isFullWidth}
    />
  );
}

function OutlinedSecondaryButton({
  isFullWidth = false,
  fontColor,
  ...button
}: OutlinedSecondaryButtonProps) {
  return (
    <ZarnelOutlinedButton
      {...button}
      borderColor={primary.main}
      foregroundColor={fontColor}
      isSmall
      isCompact={!isFullWidth}
    />
  );
}

/** `<SecondaryButton.outlined label="Share" onPress={share} />` */
export const SecondaryButton = { filled: FilledSecondaryButton, outlined: OutlinedSecondaryButton };
