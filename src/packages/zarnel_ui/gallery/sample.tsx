import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { grey } from "../tokens/colors";
import { ZText } from "../z_text";

export function Sample({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View role="group" aria-label={name} style={styles.sample}>
      <ZText type="labelSmall" style={styles.name}>
        {name}
      </ZText>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  sample: { gap: 8, marginBottom: 24 },
  name: { color: grey[500] },
});
