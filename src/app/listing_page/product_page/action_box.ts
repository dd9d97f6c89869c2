import type { ViewStyle } from "react-native";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { shadow } from "@/packages/zarnel_ui/tokens/material";

/** A button over the photos stands in this white box. */
export const actionBox: ViewStyle = {
  width: 44,
  height: 44,
  borderRadius: 8,
  alignItems: "center",
  justifyContent: "center",
  backgroundColor: colors.white,
  ...shadow(1),
};
