import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { t } from "@/app/common/t";
import type { Message } from "@/core/data/models/message";
import { VideoBody } from "@/core/data/models/message_bodies";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { icons } from "@/packages/zarnel_ui/icons";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import {
  zarnelColorsPalette as colors,
  grey,
  withOpacity,
} from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { useVideo, VideoPicture } from "@/platform/video_player";
import { useMediaWidth } from "./use_media_width";

export function VideoResponseBody({ message }: { message: Message }) {
  const size = useMediaWidth();
  if (!(message.body instanceof VideoBody)) return null;
  const { thumbnailUrl, videoUrl } = message.body;
  const play = () =>
    showZarnelModalBottomSheet(() => <Film address={videoUrl ?? ""} />, {
      isScrollControlled: true,
      enableDrag: false,
    });
  return (
    <Tappable
      label={t("video")}
      onPress={videoUrl ? play : undefined}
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

function Film({ address }: { address: string }) {
  const { height } = useScreenSize();
  const [attempt, setAttempt] = useState(1);
  const [hasFailed, setHasFailed] = useState(false);
  const retry = () => {
    setAttempt(attempt + 1);
    setHasFailed(false);
  };
  return (
    <View style={[styles.film, { height: 0.9 * height }]}>
      {hasFailed ? (
        <RetryBlock message="something_went_wrong" onRetry={retry} />
      ) : (
        <Player key={attempt} address={address} onError={() => setHasFailed(true)} />
      )}
    </View>
  );
}

function Player({ address, onError }: { address: string; onError: () => void }) {
  const video = useVideo(address, { isLooping: false, onError });
  return <VideoPicture video={video} style={styles.picture} />;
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
  film: { alignItems: "center", justifyContent: "center" },
});
