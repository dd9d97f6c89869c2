import { StyleSheet, View } from "react-native";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { Divider } from "@/packages/zarnel_ui/divider";
import { icons } from "@/packages/zarnel_ui/icons";
import { useCloseOverlay, useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { t } from "../t";

export function SheetHeader({ title }: { title: string }) {
  const close = useCloseOverlay();
  const naming = useOverlayTitle();
  return (
    <>
      <View style={styles.header}>
        <ZText {...naming} type="titleMedium" style={styles.title}>
          {title}
        </ZText>
        <IconButton
          icon={icons.close}
          label={t("close")}
          size={16}
          color={grey[500]}
          onPress={() => close()}
        />
      </View>
      <Divider />
    </>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: "row", alignItems: "center", padding: 8, paddingLeft: 16 },
  title: { flex: 1 },
});
