import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AboveSnackbar } from "@/packages/zarnel_ui/overlays/above_snackbar";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";

interface Props {
  appBar: ReactNode;
  /** Stands between the fields and the keyboard. */
  footer?: ReactNode;
  floating?: ReactNode;
  backgroundColor?: string;
  children: ReactNode;
}

/** What doesn't fit above the keyboard scrolls. */
export function AuthorizationPage({
  appBar,
  footer,
  floating,
  backgroundColor = colors.white,
  children,
}: Props) {
  // Only where the page itself has to keep clear of the phone's own buttons.
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { backgroundColor, paddingBottom: bottom }]}>
      {appBar}
      {floating}
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {children}
      </ScrollView>
      <AboveSnackbar>{footer}</AboveSnackbar>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { padding: 20, gap: 20 },
});
