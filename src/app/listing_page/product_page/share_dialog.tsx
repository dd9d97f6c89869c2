/*
 * Shows a dialog that congratulates on a published ad and offers to share its link. Callers need
 * only showShareDialog, which mounts ShareDialog in an overlay; the dialog then gets its own close
 * function from useCloseOverlay.
 */
import { StyleSheet, View } from "react-native";
import { shareLink } from "@/app/common/share_link";
import { t } from "@/app/common/t";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { useCloseOverlay, useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelDialog } from "@/packages/zarnel_ui/overlays/show_overlay";
import { zThemeData } from "@/packages/zarnel_ui/tokens/theme";
import { ZText } from "@/packages/zarnel_ui/z_text";

export const showShareDialog = (link: string) =>
  showZarnelDialog(() => <ShareDialog link={link} />);

export function ShareDialog({ link }: { link: string }) {
  const close = useCloseOverlay();
  const naming = useOverlayTitle();
  const share = () => {
    // The dialog closes first and the sharing isn't awaited, so it is gone whatever comes of the
    // share.
    close();
    void shareLink(link);
  };
  return (
    <View style={styles.dialog}>
      <View style={styles.head}>
        <ZText {...naming} type="titleMedium" style={styles.title}>
          {`${t("congratulations")}!`}
        </ZText>
        <IconButton icon={icons.close} label={t("close")} size={20} onPress={() => close()} />
      </View>
      <ZText>{t("ad_published")}</ZText>
      <ZText>
        <ZText style={styles.bold}>{t("tip")}: </ZText>
        {t("sell_hint")}
      </ZText>
      <ZarnelActionButton label={t("share")} icon={icons.share} onPress={share} />
    </View>
  );
}

/**
 * The theme's container is spread first, so gap and padding here win over it. The head reaches 12
 * into the right padding of 20, which leaves the close button 8 from the edge, the same as the
 * padding at the top.
 */
const styles = StyleSheet.create({
  dialog: { ...zThemeData.dialogTheme.container, gap: 16, padding: 20, paddingTop: 8 },
  head: { flexDirection: "row", alignItems: "center", marginRight: -12 },
  title: { flex: 1 },
  bold: { fontWeight: "700" },
});
