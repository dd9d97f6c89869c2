import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useCloseOverlay } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { VideoPlayer } from "./video_player";

/** The film plays once. */
export const showVideo = (address: string) =>
  showZarnelModalBottomSheet(() => <VideoNetworkPlayer address={address} />, {
    label: t("video"),
    isScrollControlled: true,
    enableDrag: false,
  });

function VideoNetworkPlayer({ address }: { address: string }) {
  const close = useCloseOverlay();
  const { height } = useScreenSize();
  return (
    <View style={[styles.sheet, { height: 0.9 * height }]}>
      <VideoPlayer address={address} onBack={() => close()} />
    </View>
  );
}

const styles = StyleSheet.create({ sheet: { alignSelf: "stretch" } });
