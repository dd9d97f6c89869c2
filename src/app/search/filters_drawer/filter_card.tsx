import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { grey, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface Props {
  title: string;
  hint?: string;
  children: ReactNode;
}

export function FilterCard({ title, hint, children }: Props) {
  return (
    <View role="group" aria-label={title} style={styles.card}>
      <View style={styles.texts}>
        <ZText type="titleSmall">{title}</ZText>
        {hint !== undefined && (
          <ZText type="bodySmall" style={styles.hint}>
            {hint}
          </ZText>
        )}
      </View>
      {children}
    </View>
  );
}

export const filterCardStyle = { borderRadius: 6, backgroundColor: primary[100] };

const styles = StyleSheet.create({
  card: { ...filterCardStyle, gap: 10, padding: 12 },
  texts: { gap: 2 },
  hint: { color: grey[700] },
});
