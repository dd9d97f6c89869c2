import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { icons } from "@/packages/zarnel_ui/icons";
import { useCloseOverlay, useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { grey, primary } from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface ImageSources {
  onCamera: () => void;
  onGallery: () => void;
  onVideo?: () => void;
}

/** The sheet is closed by the time the choice is told. */
export const openImageModal = (sources: ImageSources) =>
  showZarnelModalBottomSheet(() => <ImageModalBody {...sources} />);

function ImageModalBody({ onCamera, onGallery, onVideo }: ImageSources) {
  return (
    <View style={styles.body}>
      <ZText {...useOverlayTitle()} type="bodyLarge" style={styles.title}>
        {t("select_from")}
      </ZText>
      <ModalListTile icon={icons.camera} title={t("camera")} onTap={onCamera} />
      {onVideo && <ModalListTile icon={icons.video} title={t("video")} onTap={onVideo} />}
      <ModalListTile icon={icons.picture} title={t("image_gallery")} onTap={onGallery} />
    </View>
  );
}

interface ModalListTileProps {
  icon: number;
  title: string;
  onTap: () => void;
}

function ModalListTile({ icon, title, onTap }: ModalListTileProps) {
  const close = useCloseOverlay();
  const choose = () => {
    close();
    onTap();
  };
  return (
    <Tappable onPress={choose} style={styles.tile}>
      <ZIcon icon={icon} color={primary.main} />
      <ZText type="titleSmall" style={styles.tileTitle}>
        {title}
      </ZText>
    </Tappable>
  );
}

const { minHeight, gap } = material.listTile;

const styles = StyleSheet.create({
  body: { padding: 20, paddingBottom: 30 },
  title: { marginBottom: 16 },
  tile: { flexDirection: "row", alignItems: "center", gap, minHeight },
  tileTitle: { flex: 1, color: grey.main },
});
