import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { closesKeyboard } from "./overlays/focus";

/** A tap beside the fields puts the keyboard away. Every page does so already, by its `Layer`. */
export function CloseKeyboardOnUnfocus({ children }: { children: ReactNode }) {
  return (
    <View {...closesKeyboard} style={styles.page}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
