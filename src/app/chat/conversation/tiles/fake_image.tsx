import { StyleSheet, View } from "react-native";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { t } from "@/app/common/t";
import type { Asset } from "@/core/data/media/asset";
import { Spinner } from "@/packages/zarnel_ui/spinner";

interface FakeImageProps {
  image: Asset;
  size: number;
  isOnItsWay: boolean;
}

export function FakeImage({ image, size, isOnItsWay }: FakeImageProps) {
  return (
    <View style={{ width: size, height: size }}>
      <NetworkPicture url={image.path} label={t("photo")} style={StyleSheet.absoluteFill} />
      {isOnItsWay && <Spinner size={15} style={styles.progress} />}
    </View>
  );
}

const styles = StyleSheet.create({ progress: { position: "absolute", left: 3, top: 4 } });
