import type { Ref } from "react";
import { View, type ViewProps } from "react-native";
import { ledByArrows } from "../keyboard";

interface GroupProps extends Omit<ViewProps, "role" | "aria-label" | "tabIndex"> {
  ref?: Ref<View>;
  /** Names what is asked for. */
  label: string;
}

/** The view of a field that is no single input. Its form can lead the focus there, and it says its name. */
export const FieldGroup = (group: GroupProps) => <Group {...group} role="group" />;

/** Choices of which one can be made: `RadioButton`s, or whatever has the role "radio". */
export const RadioGroup = (group: GroupProps) => (
  <Group {...group} {...ledByArrows} role="radiogroup" />
);

const Group = ({ label, ...view }: GroupProps & ViewProps) => (
  <View {...view} aria-label={label} tabIndex={-1} collapsable={false} />
);
