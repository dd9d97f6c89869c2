import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { loadPicture, NetworkPicture } from "@/app/common/pictures/network_picture";
import { PictureFallback } from "@/app/common/pictures/picture_fallback";
import type { Image } from "@/core/data/models/image";
import { grey } from "@/packages/zarnel_ui/tokens/colors";

interface Props {
  image: Image;
  /** What the photo says to those who can't see it. */
  label?: string;
  /** This picture is at hand already, so it is shown first. */
  placeholderUrl?: string;
  isFirst?: boolean;
}

/** Sharp photos that the page has already shown. */
const atHand = new Set<string>();

/** Shows a small copy of the photo early, and the sharp one as soon as it is there. */
export function IndexedImage({ image, label, placeholderUrl, isFirst = false }: Props) {
  const [early] = useState(placeholderUrl ?? image.m);
  const [sharp, setSharp] = useState(atHand.has(image.xl) ? image.xl : undefined);
  const shown = sharp ?? early;

  useEffect(() => {
    if (image.xl === shown) return undefined;
    let isGone = false;
    void loadPicture(image.xl).then((size) => {
      if (!size || isGone) return;
      atHand.add(image.xl);
      setSharp(image.xl);
    });
    return () => {
      isGone = true;
    };
  }, [image.xl, shown]);

  return (
    <View style={styles.room}>
      <NetworkPicture
        url={early}
        label={sharp ? undefined : label}
        isFirst={isFirst}
        fallback={<PictureFallback size={64} />}
        style={StyleSheet.absoluteFill}
      />
      {/* The sharp photo lies over the early one, which would leave a gap if it went. */}
      {sharp && (
        <NetworkPicture url={sharp} label={label} isFirst style={StyleSheet.absoluteFill} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ room: { flex: 1, backgroundColor: grey[100] } });
