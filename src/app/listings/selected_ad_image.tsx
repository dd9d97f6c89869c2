import { StyleSheet, View } from "react-native";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { PictureFallback } from "@/app/common/pictures/picture_fallback";
import { t } from "@/app/common/t";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import {
  zarnelColorsPalette as colors,
  grey,
  withOpacity,
} from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface SelectedAdImageProps {
  url: string | undefined;
  /** Names the listing where nothing beside the picture does. */
  title?: string;
  size: number;
  /** How many listings the row doesn't show. Its last picture tells. */
  hiddenCount?: number;
  onRemove?: () => void;
}

export function SelectedAdImage({
  url,
  title,
  size,
  hiddenCount = 0,
  onRemove,
}: SelectedAdImageProps) {
  return (
    <NetworkPicture
      url={url}
      label={title}
      fallback={<PictureFallback size={size / 2} />}
      style={[styles.picture, { width: size, height: size }]}
    >
      {hiddenCount > 0 && (
        <View style={styles.veil}>
          <ZText type="titleSmall" style={styles.count}>{`+ ${hiddenCount}`}</ZText>
        </View>
      )}
      {onRemove && (
        <Tappable label={`${t("delete")}: ${title}`} onPress={onRemove} style={styles.remove}>
          <ZIcon icon={icons.removePicture} size={20} color={grey.main} />
        </Tappable>
      )}
    </NetworkPicture>
  );
}

const styles = StyleSheet.create({
  picture: { borderRadius: 4 },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: withOpacity(grey.main, 0.3),
  },
  count: { color: colors.white },
  // As large as a finger needs. It lies within the picture, which cuts off the rest.
  remove: {
    position: "absolute",
    top: 0,
    right: 0,
    padding: 3,
    paddingLeft: 21,
    paddingBottom: 21,
  },
});
