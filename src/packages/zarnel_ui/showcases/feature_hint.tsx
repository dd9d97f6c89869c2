import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { lookup } from "@/packages/localization/localization";
import { MovingView, moves } from "../motion/moving_view";
import { useCloseOverlay, useOverlayTitle } from "../overlays/close_overlay";
import type { Area } from "../overlays/open_overlays";
import { Tappable } from "../tappable";
import { zarnelColorsPalette as colors, primary, withOpacity } from "../tokens/colors";
import { ZIcon } from "../z_icon";
import { ZText } from "../z_text";
import { AroundTarget } from "./around_target";
import type { Target } from "./show_once";

interface FeatureHintProps {
  target: Target;
  icon: number;
  text: string;
}

/** A pulsing button over the one that new people may miss, and what it is good for. */
export function FeatureHint({ target, ...hint }: FeatureHintProps) {
  return (
    <AroundTarget target={target}>
      {(places) => <Hint {...hint} target={places.target} screen={places.screen} />}
    </AroundTarget>
  );
}

type HintProps = Omit<FeatureHintProps, "target"> & { target: Area; screen: Area };

function Hint({ icon, text, target, screen }: HintProps) {
  const close = useCloseOverlay();
  const naming = useOverlayTitle();
  const [textHeight, setTextHeight] = useState(0);

  const x = target.x + target.width / 2;
  const y = target.y + target.height / 2;
  const isBelow = y < screen.height / 2;
  // The circle reaches around the text.
  const farthest = Math.max(x - margin, screen.width - margin - x);
  const radius = Math.hypot(farthest, buttonSize + textHeight) + margin;
  return (
    <View style={styles.screen}>
      <MovingView motion={growing} style={[styles.circle, around(x, y, radius)]} />
      <MovingView motion={pulsing} style={[styles.pulse, around(x, y, buttonSize / 2)]} />
      <Tappable
        label={lookup("thanks_got_it")}
        onPress={() => close()}
        style={[styles.button, around(x, y, buttonSize / 2)]}
      >
        <ZIcon icon={icon} size={20} color={primary.main} />
      </Tappable>
      <View
        onLayout={({ nativeEvent }) => setTextHeight(nativeEvent.layout.height)}
        style={[
          styles.text,
          isBelow ? { top: y + buttonSize } : { bottom: screen.height - y + buttonSize },
        ]}
      >
        <ZText {...naming} type="titleMedium" style={styles.white}>
          {text}
        </ZText>
      </View>
    </View>
  );
}

const buttonSize = 56;
const margin = 32;

const around = (x: number, y: number, radius: number) => ({
  left: x - radius,
  top: y - radius,
  width: radius * 2,
  height: radius * 2,
  borderRadius: radius,
});

const growing = moves({
  frames: { from: { transform: "scale(0)" }, to: { transform: "scale(1)" } },
  ms: 250,
  curve: "ease-in-out",
  isOnce: true,
});
const pulsing = moves({
  frames: {
    from: { transform: "scale(1)", opacity: 0.6 },
    to: { transform: "scale(2)", opacity: 0 },
  },
  ms: 1000,
});

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, overflow: "hidden", pointerEvents: "box-none" },
  circle: { position: "absolute", backgroundColor: withOpacity(primary.main, 0.96) },
  pulse: { position: "absolute", backgroundColor: colors.white, pointerEvents: "none" },
  button: {
    position: "absolute",
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: colors.white,
  },
  text: { position: "absolute", left: margin, right: margin },
  white: { color: colors.white },
});
