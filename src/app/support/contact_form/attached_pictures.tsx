import { Image } from "expo-image";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import type { TokenImageDTO } from "@/core/data/media/token_image_dto";
import { icons } from "@/packages/zarnel_ui/icons";
import { useCloseOverlay } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelDialog } from "@/packages/zarnel_ui/overlays/show_overlay";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { Strip } from "@/packages/zarnel_ui/scrolling/strip";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";

interface Props {
  pictures: readonly TokenImageDTO[];
  onRemove: (index: number) => void;
}

export function AttachedPictures({ pictures, onRemove }: Props) {
  return (
    <Strip contentContainerStyle={styles.strip}>
      {pictures.map(({ taskId, image }, index) => (
        <View key={taskId} style={styles.box}>
          <Tappable
            role="img"
            label={image.name}
            onPress={() =>
              showZarnelDialog(() => <WholePicture path={image.path} />, { label: image.name })
            }
          >
            <Image
              source={image.path}
              contentFit="cover"
              accessibilityLabel=""
              style={styles.picture}
            />
          </Tappable>
          <Tappable
            label={`${t("delete")}: ${image.name}`}
            onPress={() => onRemove(index)}
            hitSlop={11}
            style={styles.remove}
          >
            <ZIcon icon={icons.close} size={14} />
          </Tappable>
        </View>
      ))}
    </Strip>
  );
}

/** The picture is as large as the screen lets it be. */
function WholePicture({ path }: { path: string }) {
  const close = useCloseOverlay();
  const screen = useScreenSize();
  const [aspectRatio, setAspectRatio] = useState(1);
  const width = screen.width - 2 * padding;
  const height = screen.height - 2 * (material.dialog.marginVertical + padding);
  return (
    <Tappable label={t("close")} onPress={() => close()} style={styles.whole}>
      <Image
        source={path}
        contentFit="contain"
        accessibilityLabel=""
        onLoad={({ source }) => setAspectRatio(source.width / source.height)}
        style={{ width: Math.min(width, height * aspectRatio), aspectRatio }}
      />
    </Tappable>
  );
}

const size = 80;
const padding = 16;

const styles = StyleSheet.create({
  strip: { gap: 8 },
  box: {
    width: size,
    height: size,
    borderRadius: 8,
    overflow: "hidden",
    backgroundColor: "#F7F9FB",
  },
  picture: { width: size, height: size },
  remove: {
    position: "absolute",
    top: 4,
    right: 4,
    padding: 4,
    borderRadius: 8,
    backgroundColor: "#EAF8F3",
  },
  whole: { alignItems: "center", padding, marginHorizontal: -material.dialog.marginHorizontal },
});
