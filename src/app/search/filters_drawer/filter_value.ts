import type { ViewStyle } from "react-native";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";

export const filterValueStyle: ViewStyle = {
  borderRadius: 4,
  backgroundColor: zarnelColorsPalette.white,
  overflow: "hidden",
};

/** The pieces tell whether the value has to be drawn again. */
export interface FilterValueProps {
  filterKey: string;
  value: string;
  label: string;
  isSelected: boolean;
}
