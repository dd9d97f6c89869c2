import { useIsFocused } from "@react-navigation/native";
import { StatusBar, StyleSheet, View } from "react-native";
import Animated from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { t } from "@/app/common/t";
import { useClosedByEscape, useClosePage } from "@/app/routing/use_page";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { zarnelColorsPalette as colors, withOpacity } from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { usePageTitle } from "@/packages/zarnel_ui/use_page_title";
import { useKeys } from "./mouse_and_keys";
import { PageCounter } from "./page_counter";
import { usePaging } from "./use_paging";
import { ZoomablePicture } from "./zoomable_picture";

interface SlideShowProps {
  title?: string;
  urls: readonly string[];
  initialIndex?: number;
  hasCounter?: boolean;
  onBuy?: () => void;
  onContact?: () => void;
}

export function SlideShow({
  title = t("image_gallery"),
  urls,
  initialIndex,
  hasCounter = false,
  onBuy,
  onContact,
}: SlideShowProps) {
  usePageTitle(title);
  const close = useClosePage();
  const screen = useScreenSize();
  const { top, bottom } = useSafeAreaInsets();
  const room = { width: screen.width, height: screen.height - top - bottom };
  const paging = usePaging({ count: urls.length, width: room.width, initialIndex });
  const { index, row, goTo } = paging;

  const isInFront = useIsFocused();
  useClosedByEscape();
  useKeys((key) => {
    if (!isInFront) return;
    if (key === "ArrowLeft") goTo(index - 1);
    if (key === "ArrowRight") goTo(index + 1);
  });

  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
      <StatusBar barStyle="light-content" />
      <View style={styles.room}>
        <Animated.View style={[styles.row, row]}>
          {urls.map((url, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a picture may be there twice
            <View key={place} style={room}>
              {Math.abs(place - index) <= 1 && (
                <ZoomablePicture
                  url={url}
                  label={`${title} ${place + 1}/${urls.length}`}
                  room={room}
                  isShown={place === index}
                  paging={paging}
                />
              )}
            </View>
          ))}
        </Animated.View>
        {hasCounter && <PageCounter index={index} count={urls.length} />}
        <View style={styles.actions}>
          {onBuy && (
            <RoundButton icon={icons.protectedPayment} label="buy_it_now" onPress={onBuy} />
          )}
          {onContact && (
            <RoundButton icon={icons.question} label="ask_a_question" onPress={onContact} />
          )}
        </View>
        <IconButton
          icon={icons.close}
          label={t("close")}
          size={40}
          color={colors.white}
          rippleColor={material.ripple.light}
          onPress={() => close()}
          style={styles.close}
        />
      </View>
    </View>
  );
}

interface RoundButtonProps {
  icon: number;
  label: "buy_it_now" | "ask_a_question";
  onPress: () => void;
}

function RoundButton({ label, ...button }: RoundButtonProps) {
  return (
    <IconButton
      {...button}
      label={t(label)}
      size={20}
      color={colors.white}
      rippleColor={material.ripple.light}
      style={styles.action}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: "#000000" },
  room: { flex: 1, overflow: "hidden" },
  row: { flexDirection: "row" },
  close: {
    position: "absolute",
    top: 8,
    right: 8,
    // The button has to stand out on a light photo, too.
    backgroundColor: withOpacity("#000000", 0.3),
  },
  actions: { position: "absolute", right: 16, bottom: 16, flexDirection: "row", gap: 12 },
  action: { backgroundColor: colors.secondary },
});
