import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText, type ZTextProps } from "@/packages/zarnel_ui/z_text";

/** The content of a step, from top to bottom. */
export const StepColumn = ({ children }: { children: ReactNode }) => (
  <View style={styles.column}>{children}</View>
);

interface RefusalTextProps extends Pick<ZTextProps, "id"> {
  message: string | undefined;
}

/** What is wrong with something that is no single input. */
export function RefusalText({ message, id }: RefusalTextProps) {
  if (message === undefined) return null;
  return (
    <ZText id={id} role="alert" type="bodyMedium" style={styles.refusal}>
      {message}
    </ZText>
  );
}

const styles = StyleSheet.create({
  column: { gap: 12, paddingHorizontal: 16, paddingVertical: 20 },
  refusal: { color: colors.error },
});
