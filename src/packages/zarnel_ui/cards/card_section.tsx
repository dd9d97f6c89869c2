import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Divider } from "../divider";
import { zarnelColorsPalette } from "../tokens/colors";
import { ZText } from "../z_text";
import { ZCard } from "./z_card";

interface CardSectionProps {
  title: string;
  /** Stands at the right of the title. */
  headerAction?: ReactNode;
  children: ReactNode;
}

export function CardSection({ title, headerAction, children }: CardSectionProps) {
  return (
    <ZCard elevation={2} style={styles.card}>
      <View style={styles.header}>
        <ZText role="heading" aria-level={2} type="titleMedium" style={styles.title}>
          {title}
        </ZText>
        {headerAction}
      </View>
      <Divider />
      {children}
    </ZCard>
  );
}

const styles = StyleSheet.create({
  card: { margin: 0, borderRadius: 0 },
  header: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    gap: 16,
    padding: 16,
  },
  title: { flexShrink: 1, color: zarnelColorsPalette.darkBlue, fontWeight: "700" },
});
