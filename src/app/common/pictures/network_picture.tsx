import type { CSSProperties } from "react";
import { StyleSheet, View } from "react-native";
import type { NetworkPictureProps, PictureSize } from "./network_picture_props";
import { useAttempts } from "./use_attempts";

export function NetworkPicture({
  url,
  fit = "cover",
  label = "",
  isFirst = false,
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
        <img
          key={`${attempt} ${url}`}
          src={url}
          alt={label}
          draggable={false}
          decoding={isFirst ? "sync" : "async"}
          fetchPriority={isFirst ? "high" : "auto"}
          onError={onError}
          style={looks[fit]}
        />
      )}
      {children}
    </View>
  );
}

/** Resolves with the picture's size once it is at hand, to be shown at once; undefined when it can't be had. */
export async function loadPicture(url: string): Promise<PictureSize | undefined> {
  const picture = new Image();
  picture.src = url;
  return picture.decode().then(
    () => ({ width: picture.naturalWidth, height: picture.naturalHeight }),
    () => undefined,
  );
}

const filling: CSSProperties = { position: "absolute", width: "100%", height: "100%" };
const looks = {
  cover: { ...filling, objectFit: "cover" },
  contain: { ...filling, objectFit: "contain" },
} satisfies Record<string, CSSProperties>;

const styles = StyleSheet.create({ frame: { overflow: "hidden" } });
