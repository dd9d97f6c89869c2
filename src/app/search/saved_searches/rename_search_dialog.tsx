import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { useCloseOverlay, useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { zThemeData } from "@/packages/zarnel_ui/tokens/theme";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** The dialog closes with the new name. */
export function RenameSearchDialog({ name }: { name: string }) {
  const close = useCloseOverlay();
  const naming = useOverlayTitle();
  const [text, setText] = useState(name);
  const save = () => close(text);
  return (
    <View style={styles.dialog}>
      <ZText {...naming} style={zThemeData.dialogTheme.title}>
        {t("rename_saved_search")}
      </ZText>
      <CustomTextFormField
        caption={t("search_title")}
        value={text}
        onChange={setText}
        autofocus
        textCapitalization="sentences"
        onSubmitted={save}
      />
      <ZarnelActionButton label={t("save_changes")} onPress={save} />
    </View>
  );
}

const styles = StyleSheet.create({
  dialog: {
    ...zThemeData.dialogTheme.container,
    gap: 16,
    padding: 20,
    borderRadius: 5,
    width: 340,
    maxWidth: "100%",
  },
});
