import { primary } from "../tokens/colors";
import type { ButtonProps } from "./button_surface";
import { ZarnelActionButton } from "./zarnel_action_button";
import { ZarnelOutlinedButton } from "./zarnel_outlined_button";

type ActionProps = Pick<ButtonProps, "label" | "onPress" | "isLoading" | "style">;

export function ActionButton(button: ActionProps) {
  return <ZarnelActionButton {...button} isSmall />;
}

export function InfoButton({
  isFullWidth = false,
  ...button
}: ActionProps & { isFullWidth?: boolean }) {
  return (
    <ZarnelOutlinedButton {...button} borderColor={primary.main} isSmall isCompact={!isFullWidth} />
  );
}

export function RejectButton(button: ActionProps) {
  return <ZarnelOutlinedButton {...button} isSmall />;
}

export function ManualActionButton(button: Omit<ActionProps, "isLoading">) {
  return <ZarnelOutlinedButton {...button} isSmall />;
}
