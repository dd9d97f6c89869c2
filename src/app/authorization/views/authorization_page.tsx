import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AboveSnackbar } from "@/packages/zarnel_ui/overlays/above_snackbar";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";

interface Props {
  appBar: ReactNode;
  /** Below the fields, above the keyboard. */
  footer?: ReactNode;
  floating?: ReactNode;
  backgroundColor?: string;
  children: ReactNode;
}

/** A page with a few fields; what doesn't fit above the keyboard scrolls. */
export function AuthorizationPage({
  appBar,
  footer,
  floating,
  backgroundColor = colors.white,
  children,
}: Props) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { backgroundColor }]}>
      {appBar}
      {floating}
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, { paddingBottom: 20 + bottom }]}
      >
        {children}
      </ScrollView>
      <AboveSnackbar>{footer}</AboveSnackbar>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingHorizontal: 20, paddingTop: 20, gap: 20 },
});
