import type { ViewStyle } from "react-native";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";

/** The flat card of one value in an unfolded filter. */
export const filterValueStyle: ViewStyle = {
  borderRadius: 4,
  backgroundColor: zarnelColorsPalette.white,
  overflow: "hidden",
};

/** One value, in pieces that tell whether it has to be drawn again. */
export interface FilterValueProps {
  filterKey: string;
  value: string;
  label: string;
  isSelected: boolean;
}
