import { type ReactNode, useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { ButtonRow } from "@/packages/zarnel_ui/buttons/button_row";
import { ZarnelCheckboxTile } from "@/packages/zarnel_ui/inputs/checkbox_tiles";
import { useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { material, shadow } from "@/packages/zarnel_ui/tokens/material";
import { zThemeData } from "@/packages/zarnel_ui/tokens/theme";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface ReadFirstDialogProps {
  title: string;
  /** Draws the two buttons. */
  actions: (hasRead: boolean) => ReactNode;
  children: ReactNode;
}

/**
 * A decision that can't be taken back is open to those who say that they have read about it. Where they say so stays
 * in sight, however long the text.
 */
export function ReadFirstDialog({ title, actions, children }: ReadFirstDialogProps) {
  const [hasRead, setHasRead] = useState(false);
  return (
    <View style={styles.dialog}>
      <ScrollView contentContainerStyle={styles.texts}>
        <ZText {...useOverlayTitle()} style={zThemeData.dialogTheme.title}>
          {title}
        </ZText>
        {children}
      </ScrollView>
      <ZarnelCheckboxTile
        title={t("confirm_read_understood_above")}
        value={hasRead}
        onChanged={setHasRead}
        contentPadding={styles.checkbox}
      />
      <View style={styles.actions}>
        <ButtonRow>{actions(hasRead)}</ButtonRow>
      </View>
    </View>
  );
}

const { padding, titleGap, elevation } = material.dialog;

const styles = StyleSheet.create({
  dialog: { ...zThemeData.dialogTheme.container, ...shadow(elevation), flexShrink: 1 },
  texts: { gap: titleGap, padding, paddingBottom: 8 },
  checkbox: { paddingHorizontal: padding },
  actions: zThemeData.dialogTheme.actions,
});
