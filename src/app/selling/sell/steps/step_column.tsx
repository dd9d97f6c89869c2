import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** The content of a step, from top to bottom. */
export const StepColumn = ({ children }: { children: ReactNode }) => (
  <View style={styles.column}>{children}</View>
);

/** What the server says about something that is no field. */
export function RefusalText({ message }: { message: string | undefined }) {
  if (message === undefined) return null;
  return (
    <ZText role="alert" type="bodyMedium" style={styles.refusal}>
      {message}
    </ZText>
  );
}

const styles = StyleSheet.create({
  column: { gap: 12, paddingHorizontal: 16, paddingVertical: 20 },
  refusal: { color: colors.error },
});
