import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { lookup } from "@/packages/localization/localization";
import { material } from "./tokens/material";
import { zThemeData } from "./tokens/theme";

interface SpinnerProps {
  color?: string;
  size?: number;
  style?: StyleProp<ViewStyle>;
}

export function Spinner({
  color = zThemeData.progressIndicatorThemeData.color,
  size = material.spinner.size,
  style,
}: SpinnerProps) {
  return (
    <ActivityIndicator
      accessibilityLabel={lookup("loading")} // On Android this view forgets `aria-label`.
      color={color}
      size={size}
      style={style}
    />
  );
}

/** A spinner in the middle of the room that it is given. */
export function CentredSpinner() {
  return (
    <View style={styles.centre}>
      <Spinner />
    </View>
  );
}

const styles = StyleSheet.create({
  centre: { flex: 1, alignItems: "center", justifyContent: "center" },
});
