import { ButtonRow } from "@/packages/zarnel_ui/buttons/button_row";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";

interface Action {
  label: string;
  onPress: () => void;
}

/** Both answers have equal weight. */
export function ConsentActions({ outlined, filled }: { outlined: Action; filled: Action }) {
  return (
    <ButtonRow>
      <PrimaryButton.outlined {...outlined} isPadded />
      <PrimaryButton.filled {...filled} isPadded />
    </ButtonRow>
  );
}
