import type { ReactNode } from "react";
import { Keyboard, StyleSheet, View } from "react-native";

/** A tap beside the fields puts the keyboard away. */
export function CloseKeyboardOnUnfocus({ children }: { children: ReactNode }) {
  const isUnclaimed = () => {
    Keyboard.dismiss();
    return false;
  };
  return (
    <View onStartShouldSetResponder={isUnclaimed} style={styles.page}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
