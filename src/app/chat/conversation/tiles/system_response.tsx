import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";

export function SystemResponse({ children }: { children: ReactNode }) {
  return <View style={styles.box}>{children}</View>;
}

const styles = StyleSheet.create({
  box: { padding: 16, borderRadius: 12, backgroundColor: zarnelColorsPalette.warningBackground },
});
