import { StyleSheet, View } from "react-native";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { useRead } from "@/packages/bloc/provide";
import { underlined } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { hasLargeTexts, textScaleFactor } from "@/packages/zarnel_ui/screen_size";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { type PicturePath, ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";
import type { Slide } from "./home_slides";
import { openSlide } from "./open_slide";
import { slidesHeight } from "./slides_height";
import { TypedNames } from "./typed_names";

interface SliderCardProps {
  slide: Slide;
  isSeen: boolean;
  isRepeated: boolean;
}

export function SliderCard({ slide, isSeen, isRepeated }: SliderCardProps) {
  const read = useRead();
  const { title, picture, linkText, background } = slide;
  const open = () => openSlide(slide.opens, read);
  const height = slidesHeight * Math.max(1, textScaleFactor());
  return (
    <Tappable
      role="link"
      tabIndex={isRepeated ? -1 : 0}
      onPress={open}
      style={[styles.card, background, { height }]}
    >
      {picture !== undefined ? (
        <>
          <View style={styles.texts}>
            <ZText type="titleMedium" style={styles.title}>
              {title}
            </ZText>
            <ZText style={styles.link}>{linkText}</ZText>
          </View>
          {picture !== "" && !hasLargeTexts() && (
            <View style={styles.picture}>
              {isOnTheWeb(picture) ? (
                <NetworkPicture url={picture} fit="contain" style={styles.fill} />
              ) : (
                <ZPicture path={picture as PicturePath} width="100%" height="100%" />
              )}
            </View>
          )}
        </>
      ) : (
        <View style={styles.texts}>
          <ZText type="titleMedium" style={styles.title}>
            {title}
          </ZText>
          <TypedNames isSeen={isSeen} />
          <View {...{ inert: isRepeated }}>
            <ZarnelActionButton
              label={linkText}
              icon={icons.sellSomething}
              isSmall
              isCompact
              onPress={open}
            />
          </View>
        </View>
      )}
    </Tappable>
  );
}

const isOnTheWeb = (picture: string) => /^https?:\/\/[^/]/.test(picture);

const styles = StyleSheet.create({
  card: { flexDirection: "row", alignItems: "center", gap: 8, padding: 16, borderRadius: 7 },
  texts: { flex: 2, gap: 12, alignItems: "flex-start" },
  title: { fontWeight: "700" },
  link: { ...underlined, fontWeight: "700" },
  picture: { flex: 1, height: "100%" },
  fill: { flex: 1 },
});
