import { StyleSheet, View } from "react-native";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { t } from "@/app/common/t";
import type { Message } from "@/core/data/models/message";
import { VideoBody } from "@/core/data/models/message_bodies";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import {
  zarnelColorsPalette as colors,
  grey,
  withOpacity,
} from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { showVideo } from "../../video/video_network_player";
import { useMediaWidth } from "./use_media_width";

export function VideoResponseBody({ message }: { message: Message }) {
  const size = useMediaWidth();
  if (!(message.body instanceof VideoBody)) return null;
  const { thumbnailUrl, videoUrl } = message.body;
  return (
    <Tappable
      label={t("video")}
      onPress={videoUrl ? () => showVideo(videoUrl) : undefined}
      style={[styles.frame, { width: size, height: size }]}
    >
      <NetworkPicture url={thumbnailUrl} fallback={<NoThumbnail />} style={styles.picture}>
        {videoUrl && (
          <View style={styles.centre}>
            <ZIcon icon={icons.playCircle} size={70} color={withOpacity(colors.white, 0.5)} />
          </View>
        )}
      </NetworkPicture>
    </Tappable>
  );
}

function NoThumbnail() {
  return (
    <View style={styles.noThumbnail}>
      <ZIcon icon={icons.videoMissing} size={34} color={colors.white} />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { backgroundColor: colors.white },
  picture: { flex: 1, alignSelf: "stretch" },
  centre: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center" },
  noThumbnail: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: grey[500],
  },
});
