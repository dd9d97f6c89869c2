import { StyleSheet, View } from "react-native";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";

interface Action {
  label: string;
  onPress: () => void;
}

/** The two answers, side by side and of equal weight. */
export function ConsentActions({ outlined, filled }: { outlined: Action; filled: Action }) {
  return (
    <View style={styles.row}>
      <PrimaryButton.outlined {...outlined} isPadded isFullWidth style={styles.action} />
      <PrimaryButton.filled {...filled} isPadded isFullWidth style={styles.action} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: 12 },
  action: { flex: 1 },
});
