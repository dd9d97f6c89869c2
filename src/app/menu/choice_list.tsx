import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { RadioGroup } from "@/packages/zarnel_ui/inputs/field_group";

export function ChoiceList({ label, children }: { label: string; children: ReactNode }) {
  return (
    <RadioGroup label={label} style={styles.choices}>
      {children}
    </RadioGroup>
  );
}

const styles = StyleSheet.create({ choices: { paddingHorizontal: 8, paddingVertical: 12 } });
