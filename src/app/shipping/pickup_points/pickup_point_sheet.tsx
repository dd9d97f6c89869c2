import type { ReactNode } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { t } from "@/app/common/t";
import { ZarnelBottomButton } from "@/packages/zarnel_ui/buttons/zarnel_bottom_button";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { Divider } from "@/packages/zarnel_ui/divider";
import { icons } from "@/packages/zarnel_ui/icons";
import { useCloseOverlay, useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface Props {
  title: string;
  /** Without an action nothing is chosen yet. */
  onSelect: (() => void) | undefined;
  children: ReactNode;
}

/** The sheet in which a locker or an office is looked for. */
export function PickupPointSheet({ title, onSelect, children }: Props) {
  const close = useCloseOverlay();
  const naming = useOverlayTitle();
  const { height } = useWindowDimensions();
  return (
    <View style={[styles.sheet, { height: 0.9 * height }]}>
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
      <ScrollPage>
        <View style={styles.content}>{children}</View>
      </ScrollPage>
      <ZarnelBottomButton label={t("select")} onPress={onSelect} />
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { flexShrink: 1 },
  header: { flexDirection: "row", alignItems: "center", padding: 8, paddingLeft: 16 },
  title: { flex: 1 },
  content: { padding: 16 },
});
