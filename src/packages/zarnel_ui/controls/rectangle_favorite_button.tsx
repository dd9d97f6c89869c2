import { useState } from "react";
import { StyleSheet } from "react-native";
import { lookup } from "@/packages/localization/localization";
import { icons } from "../icons";
import { Tappable } from "../tappable";
import { zarnelColorsPalette as colors } from "../tokens/colors";
import { ZIcon } from "../z_icon";
import { LikeBurst } from "./like_burst";

interface RectangleFavoriteButtonProps {
  isFavorite: boolean;
  /** Tells what the heart stands for, where that is no favourite. */
  label?: string;
  /** Gets what the button shows, and answers with what it shall show. */
  onTap: (isFavorite: boolean) => Promise<boolean>;
}

export function RectangleFavoriteButton({
  isFavorite,
  label = lookup("favorite"),
  onTap,
}: RectangleFavoriteButtonProps) {
  const [isLiked, setLiked] = useState(isFavorite);
  const [known, setKnown] = useState(isFavorite);
  if (known !== isFavorite) {
    setKnown(isFavorite);
    setLiked(isFavorite);
  }
  return (
    <Tappable
      role="switch"
      label={label}
      aria-checked={isLiked}
      onPress={async () => setLiked(await onTap(isLiked))}
      style={styles.box}
    >
      <LikeBurst isLiked={isLiked}>
        <ZIcon
          icon={isLiked ? icons.heartFilled : icons.heart}
          size={22}
          color={colors.secondary}
        />
      </LikeBurst>
    </Tappable>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: "center",
    alignSelf: "center",
    padding: 8,
    borderRadius: 4,
    backgroundColor: colors.orangeTint,
  },
});
