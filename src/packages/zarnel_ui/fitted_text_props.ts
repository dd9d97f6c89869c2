import type { StyleProp, TextStyle } from "react-native";

export interface FittedTextProps {
  style?: StyleProp<TextStyle>;
  children: string;
}
