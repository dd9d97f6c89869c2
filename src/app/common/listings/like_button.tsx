import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { LikeBurst } from "@/packages/zarnel_ui/controls/like_burst";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, withOpacity } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";

interface LikeButtonProps {
  isLiked: boolean;
  onPress: () => void;
}

/** The heart over a picture. */
export function LikeButton({ isLiked, onPress }: LikeButtonProps) {
  // Bursting takes much, so the many hearts of a feed learn it when a finger is on them.
  const [isTouched, setTouched] = useState(false);
  return (
    <Tappable
      role="switch"
      aria-checked={isLiked}
      label={t("favorite")}
      onPressIn={() => setTouched(true)}
      onPress={onPress}
      hitSlop={6}
      style={styles.button}
    >
      {isTouched && (
        <View style={styles.burst}>
          <LikeBurst isLiked={isLiked}>{null}</LikeBurst>
        </View>
      )}
      <ZIcon icon={isLiked ? icons.heartFilled : icons.heart} size={24} color={colors.secondary} />
    </Tappable>
  );
}

const size = 36;

const styles = StyleSheet.create({
  button: {
    width: size,
    height: size,
    borderRadius: size / 2,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: withOpacity(colors.white, 0.85),
  },
  burst: {
    ...StyleSheet.absoluteFill,
    alignItems: "center",
    justifyContent: "center",
    pointerEvents: "none",
  },
});
