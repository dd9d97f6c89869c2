/*
 * Draws a listing's picture in a rounded frame, with the number of items over it when there are
 * several. The frame fills its parent, so the parent decides the size. It is a button only if
 * onTap is given, and looks the same either way.
 */
import { StyleSheet, View } from "react-native";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { PictureFallback } from "@/app/common/pictures/picture_fallback";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import {
  zarnelColorsPalette as colors,
  grey,
  withOpacity,
} from "@/packages/zarnel_ui/tokens/colors";
import { resized } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface BundleItemsIconProps {
  imageUrl: string | undefined;
  /**
   * The number shows from 2 upwards; for 1 or 0 there is just the picture.
   */
  itemsCount: number;
  countFontSize: number;
  onTap?: () => void;
  /** Read out by screen readers when the picture can be tapped. */
  label?: string;
}

/** Shows the picture of one listing, or of several with their number, and fills the room that it is given. */
export function BundleItemsIcon({
  imageUrl,
  itemsCount,
  countFontSize,
  onTap,
  label,
}: BundleItemsIconProps) {
  // The veil comes after the picture so that it lies on top of it. Its half-clear dark colour sets
  // the white number off from bright photos.
  const picture = (
    <>
      <NetworkPicture
        url={imageUrl}
        fallback={<PictureFallback size={20} />}
        style={StyleSheet.absoluteFill}
      />
      {itemsCount > 1 && (
        <View style={styles.veil}>
          <ZText style={[resized("titleSmall", countFontSize), styles.count]}>{itemsCount}</ZText>
        </View>
      )}
    </>
  );
  // Without a handler a plain View is used, so the picture doesn't pass for a button and the label
  // isn't needed.
  if (!onTap) return <View style={styles.frame}>{picture}</View>;
  return (
    <Tappable label={label} onPress={onTap} style={styles.frame}>
      {picture}
    </Tappable>
  );
}

/**
 * The picture and the veil are positioned absolutely and cover the whole frame, so overflow has to
 * be hidden for the rounded corners to show. The grey background is seen where the picture doesn't
 * cover it.
 */
const styles = StyleSheet.create({
  frame: {
    flex: 1,
    alignSelf: "stretch",
    borderRadius: 6,
    backgroundColor: grey[100],
    overflow: "hidden",
  },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: withOpacity(colors.darkBlue, 0.3),
  },
  count: { color: colors.white },
});
