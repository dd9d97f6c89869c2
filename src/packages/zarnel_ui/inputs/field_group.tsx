import type { ReactNode, Ref } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";

interface FieldGroupProps {
  ref: Ref<View>;
  role?: "group" | "radiogroup";
  /** Names what is asked for. */
  label: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The view of a field that is no single input. Its form can lead the focus there, and it says its name. */
export const FieldGroup = ({ role = "group", label, ...props }: FieldGroupProps) => (
  <View {...props} role={role} aria-label={label} tabIndex={-1} collapsable={false} />
);
