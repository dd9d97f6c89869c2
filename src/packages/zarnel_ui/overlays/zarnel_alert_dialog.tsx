import { ScrollView, StyleSheet, View } from "react-native";
import { lookup } from "@/packages/localization/localization";
import { ButtonRow } from "../buttons/button_row";
import { PrimaryButton } from "../buttons/primary_button";
import { material, shadow } from "../tokens/material";
import { zThemeData } from "../tokens/theme";
import { ZText } from "../z_text";
import { useCloseOverlay, useOverlayTitle } from "./close_overlay";

interface ZarnelAlertDialogProps {
  title?: string;
  content: string;
  confirmLabel?: string;
  /** Without this label the dialog can only be confirmed. */
  cancelLabel?: string;
  onConfirm?: () => void;
  onCancel?: () => void;
}

/** Asks a question; opened with `showZarnelDialog`, whose result is true, false or undefined. */
export function ZarnelAlertDialog({
  title,
  content,
  confirmLabel = lookup("OK"),
  cancelLabel,
  onConfirm,
  onCancel,
}: ZarnelAlertDialogProps) {
  const close = useCloseOverlay();
  const naming = useOverlayTitle();
  return (
    <View style={styles.dialog}>
      <ScrollView contentContainerStyle={styles.texts}>
        {title && (
          <ZText {...naming} style={zThemeData.dialogTheme.title}>
            {title}
          </ZText>
        )}
        <ZText {...(title ? {} : { id: naming.id })} style={zThemeData.dialogTheme.content}>
          {content}
        </ZText>
      </ScrollView>
      <View style={styles.actions}>
        <ButtonRow>
          {cancelLabel && (
            <PrimaryButton.outlined
              label={cancelLabel}
              isPadded
              onPress={() => {
                onCancel?.();
                close(false);
              }}
            />
          )}
          <PrimaryButton.filled
            label={confirmLabel}
            isPadded
            onPress={() => {
              onConfirm?.();
              close(true);
            }}
          />
        </ButtonRow>
      </View>
    </View>
  );
}

const { padding, titleGap, elevation } = material.dialog;

const styles = StyleSheet.create({
  dialog: { ...zThemeData.dialogTheme.container, ...shadow(elevation), flexShrink: 1 },
  texts: { gap: titleGap, padding, paddingBottom: 8 },
  actions: zThemeData.dialogTheme.actions,
});
