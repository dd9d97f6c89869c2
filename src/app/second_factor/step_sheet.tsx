import { type ReactNode, useEffect } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import {
  ZarnelBottomButton,
  type ZarnelBottomButtonProps,
} from "@/packages/zarnel_ui/buttons/zarnel_bottom_button";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { useCloseOverlay, useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { forbidScreenshots } from "@/platform/error_reporting";
import type { SaaResult } from "./saa_result";

/** Opens a sheet that no tap beside it closes by mistake: a code may have come meanwhile. */
export const showSteps = (build: () => ReactNode): Promise<SaaResult | undefined> =>
  showZarnelModalBottomSheet<SaaResult>(build, {
    isScrollControlled: true,
    isDismissible: "onlyByBackButton",
  }).result;

interface StepSheetProps extends ZarnelBottomButtonProps {
  title: string;
  body: string;
  children?: ReactNode;
}

export function StepSheet({ title, body, children, ...button }: StepSheetProps) {
  const close = useCloseOverlay();
  useEffect(forbidScreenshots, []);
  return (
    <View style={styles.sheet}>
      <IconButton
        icon={icons.close}
        label={t("close")}
        size={14}
        color={grey[500]}
        onPress={() => close()}
        style={styles.close}
      />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <ZText {...useOverlayTitle()} type="titleMedium" style={styles.title}>
          {title}
        </ZText>
        <ZText style={styles.body}>{body}</ZText>
        {children}
      </ScrollView>
      <ZarnelBottomButton {...button} />
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { flexShrink: 1 },
  close: { alignSelf: "flex-end", margin: 4 },
  content: { gap: 16, paddingHorizontal: 24, paddingBottom: 48 },
  title: { fontWeight: "700", textAlign: "center" },
  body: { color: grey[700], textAlign: "center" },
});
