import { zarnelColorsPalette } from "../tokens/colors";
import type { ButtonProps } from "./button_surface";
import { ZarnelActionButton } from "./zarnel_action_button";
import { ZarnelOutlinedButton } from "./zarnel_outlined_button";

interface PrimaryButtonProps extends Pick<ButtonProps, "label" | "onPress" | "style"> {
  isFullWidth?: boolean;
  /** Smaller letters and paddings. */
  isPadded?: boolean;
}

interface FilledPrimaryButtonProps extends PrimaryButtonProps {
  icon?: number;
  isDisabled?: boolean;
}

const { secondary } = zarnelColorsPalette;

function FilledPrimaryButton({
  isFullWidth = false,
  isPadded = false,
  ...button
}: FilledPrimaryButtonProps) {
  return (
    <ZarnelActionButton
      {...button}
      backgroundColor={secondary}
      disabledBackgroundColor={secondary}
      isSmall={isPadded}
      isCompact={!isFullWidth}
    />
  );
}

function OutlinedPrimaryButton({
  isFullWidth = false,
  isPadded = false,
  ...button
}: PrimaryButtonProps) {
  return (
    <ZarnelOutlinedButton
      {...button}
      borderColor={secondary}
      isSmall={isPadded}
      isCompact={!isFullWidth}
    />
  );
}

/** `<PrimaryButton.filled label="Save" onPress={save} />` */
export const PrimaryButton = { filled: FilledPrimaryButton, outlined: OutlinedPrimaryButton };
