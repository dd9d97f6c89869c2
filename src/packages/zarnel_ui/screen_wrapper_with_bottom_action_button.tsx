import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { ZarnelBottomButton, type ZarnelBottomButtonProps } from "./buttons/zarnel_bottom_button";
import { AboveSnackbar } from "./overlays/above_snackbar";
import { mainTheme } from "./tokens/theme";
import { ZAppBar } from "./z_app_bar";

interface ScreenWrapperWithBottomActionButtonProps extends ZarnelBottomButtonProps {
  /** Without a title the page has no bar. */
  title?: ReactNode;
  actions?: ReactNode;
  backgroundColor?: string;
  children: ReactNode;
}

/** A page with a button at its foot. */
export function ScreenWrapperWithBottomActionButton({
  title,
  actions,
  backgroundColor = mainTheme.scaffoldBackgroundColor,
  children,
  ...button
}: ScreenWrapperWithBottomActionButtonProps) {
  return (
    <View style={[styles.page, { backgroundColor }]}>
      {title !== undefined && <ZAppBar title={title} actions={actions} />}
      <View style={styles.body}>{children}</View>
      <AboveSnackbar>
        <ZarnelBottomButton {...button} />
      </AboveSnackbar>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  body: { flex: 1 },
});
