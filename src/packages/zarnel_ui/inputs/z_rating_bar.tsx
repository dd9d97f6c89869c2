import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Gesture, GestureDetector } from "react-native-gesture-handler";
import { lookup } from "@/packages/localization/localization";
import { icons } from "../icons";
import { Tappable } from "../tappable";
import { zarnelColorsPalette as colors } from "../tokens/colors";
import { material } from "../tokens/material";
import { ZIcon } from "../z_icon";
import { RadioGroup } from "./field_group";

const stars = [1, 2, 3, 4, 5];
const gap = 4;
const nameOf = (rating: number) => lookup("rating_of_five", { args: [rating] });

interface StarProps {
  size: number;
  isFilled: boolean;
}

function Star({ size, isFilled }: StarProps) {
  return (
    <ZIcon
      icon={icons.star}
      size={size}
      color={isFilled ? colors.warning : material.disabled.label}
      style={styles.star}
    />
  );
}

interface LargeRatingBarProps {
  rating?: number;
  onRatingUpdate: (rating: number) => void;
}

function LargeRatingBar({ rating = 0, onRatingUpdate }: LargeRatingBarProps) {
  const [state, setState] = useState({ given: rating, shown: rating });
  if (state.given !== rating) setState({ given: rating, shown: rating });

  const show = (shown: number) => setState({ given: rating, shown });
  const choose = (chosen: number) => {
    show(chosen);
    onRatingUpdate(chosen);
  };
  const drag = Gesture.Pan()
    .runOnJS(true)
    .activeOffsetX([-10, 10])
    .onUpdate(({ x }) => show(starAt(x)))
    .onEnd(({ x }) => choose(starAt(x)));

  return (
    <GestureDetector gesture={drag}>
      <RadioGroup label={lookup("ratings")} style={styles.row}>
        {stars.map((star) => (
          <Tappable
            key={star}
            role="radio"
            label={nameOf(star)}
            aria-checked={star === state.shown}
            onPress={() => choose(star)}
          >
            <Star size={largeSize} isFilled={star <= state.shown} />
          </Tappable>
        ))}
      </RadioGroup>
    </GestureDetector>
  );
}

const largeSize = 48;

const starAt = (x: number) => Math.min(Math.max(Math.ceil(x / (largeSize + 2 * gap)), 0), 5);

function MediumRatingBar({ rating }: { rating: number }) {
  return (
    <View role="img" accessible aria-label={nameOf(rating)} style={styles.row}>
      {stars.map((star) => (
        <Star key={star} size={24} isFilled={star <= rating} />
      ))}
    </View>
  );
}

/** `<ZRatingBar.large onRatingUpdate={rate} />`, `<ZRatingBar.medium rating={4} />` */
export const ZRatingBar = { large: LargeRatingBar, medium: MediumRatingBar };

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignSelf: "flex-start" },
  star: { marginHorizontal: gap },
});
