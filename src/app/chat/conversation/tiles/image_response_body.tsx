import { StyleSheet } from "react-native";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { PictureFallback } from "@/app/common/pictures/picture_fallback";
import { t } from "@/app/common/t";
import { FullscreenSlideShow } from "@/app/pictures/fullscreen_slide_show";
import { pushPage } from "@/app/routing/app_router";
import type { Message } from "@/core/data/models/message";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { FakeImage } from "./fake_image";
import { useMediaWidth } from "./use_media_width";

export function ImageResponseBody({ message }: { message: Message }) {
  const size = useMediaWidth();
  const { fakeImage, getBody, getBodyImageXL: large } = message;
  if (fakeImage) return <FakeImage image={fakeImage} size={size} isOnItsWay={!message.isUnsent} />;
  const open = () =>
    pushPage(() => <FullscreenSlideShow urls={[large ?? ""]} />, {
      fullscreenDialog: true,
      fillsScreen: true,
    });
  return (
    <Tappable
      label={t("photo")}
      onPress={large ? open : undefined}
      style={[styles.frame, { width: size, height: size }]}
    >
      <NetworkPicture
        url={getBody as string | undefined}
        fallback={<PictureFallback />}
        style={styles.picture}
      />
    </Tappable>
  );
}

const styles = StyleSheet.create({
  frame: { padding: 4, backgroundColor: zarnelColorsPalette.white },
  picture: { flex: 1 },
});
