import { Image } from "expo-image";
import { Dimensions, PixelRatio, StyleSheet, View } from "react-native";
import type { NetworkPictureProps, PictureSize } from "./network_picture_props";
import { useAttempts } from "./use_attempts";

/**
 * A picture of the marketplace, decoded in the size in which it shows. The file is kept on the phone,
 * the downloaded bytes are not kept in memory.
 */
export function NetworkPicture({
  url,
  fit = "cover",
  label,
  isFirst = false,
  isZoomable = false,
  fallback,
  style,
  children,
}: NetworkPictureProps) {
  const { attempt, hasFailed, onError } = useAttempts(url);
  return (
    <View style={[styles.frame, style]}>
      {hasFailed ? (
        fallback
      ) : (
        <Image
          key={attempt}
          recyclingKey={url}
          source={sourceOf(url as string)}
          contentFit={fit}
          cachePolicy="memory-disk"
          priority={isFirst ? "high" : "normal"}
          alt={label ?? ""}
          onError={onError}
          style={isZoomable ? styles.detailed : StyleSheet.absoluteFill}
        />
      )}
      {children}
    </View>
  );
}

/** Resolves with the picture's size once it is at hand, to be shown at once; undefined when it can't be had. */
export async function loadPicture(url: string): Promise<PictureSize | undefined> {
  const screen = Dimensions.get("window");
  const picture = await Image.loadAsync(sourceOf(url), {
    maxWidth: PixelRatio.getPixelSizeForLayoutSize(screen.width),
    maxHeight: PixelRatio.getPixelSizeForLayoutSize(screen.height),
  }).catch(() => undefined);
  if (!picture) return undefined;
  const { width, height } = picture;
  picture.release(); // only the file has to stay at hand
  return { width, height };
}

const threeDays = 3 * 24 * 60 * 60 * 1000;

/** No picture is shown from the phone's store for longer than three days. */
const sourceOf = (uri: string) => ({
  uri,
  cacheKey: `${uri} ${Math.floor(Date.now() / threeDays)}`,
});

const styles = StyleSheet.create({
  frame: { overflow: "hidden" },
  // It shows in the same place, but is decoded for a view that is twice as large.
  detailed: {
    position: "absolute",
    top: "-50%",
    left: "-50%",
    width: "200%",
    height: "200%",
    transform: [{ scale: 0.5 }],
  },
});
