/*
 * Puts a second-level heading above its content, with the same gap of 12 between the title and
 * each child.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.section}>
      <ZText role="heading" aria-level={2} type="titleMedium">
        {title}
      </ZText>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ section: { gap: 12 } });
