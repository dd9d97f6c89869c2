import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";

export function ChoiceList({ label, children }: { label: string; children: ReactNode }) {
  return (
    <View role="radiogroup" aria-label={label} style={styles.choices}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ choices: { paddingHorizontal: 8, paddingVertical: 12 } });
