import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { primary, zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";

interface BorderCardProps {
  backgroundColor?: string;
  children: ReactNode;
}

export function BorderCard({
  backgroundColor = zarnelColorsPalette.white,
  children,
}: BorderCardProps) {
  return <View style={[styles.card, { backgroundColor }]}>{children}</View>;
}

const styles = StyleSheet.create({
  card: {
    margin: 2,
    borderWidth: 1,
    borderColor: primary.main,
    borderRadius: 4,
  },
});
