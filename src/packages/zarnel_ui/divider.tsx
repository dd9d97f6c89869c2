import { type StyleProp, View, type ViewStyle } from "react-native";
import { zThemeData } from "./tokens/theme";

export function Divider({ style }: { style?: StyleProp<ViewStyle> }) {
  return <View style={[zThemeData.dividerThemeData, style]} />;
}
