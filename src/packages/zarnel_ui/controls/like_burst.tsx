import { type ReactNode, useState } from "react";
import { StyleSheet, View } from "react-native";
import { framesOf } from "../motion/frames";
import { MovingView, moves } from "../motion/moving_view";
import { zarnelColorsPalette as colors } from "../tokens/colors";

const room = 30;
const circle = 24;
const reach = 30;

/** Lets a ring and some bubbles burst around its content in the moment that it becomes liked. */
export function LikeBurst({ isLiked, children }: { isLiked: boolean; children: ReactNode }) {
  const [{ wasLiked, bursts }, setState] = useState({ wasLiked: isLiked, bursts: 0 });
  if (isLiked !== wasLiked) setState({ wasLiked: isLiked, bursts: bursts + Number(isLiked) });
  const hasBurst = bursts > 0;
  return (
    <View style={styles.room}>
      {hasBurst && <Burst key={bursts} />}
      <MovingView key={`heart ${bursts}`} motion={hasBurst ? beating : undefined}>
        {children}
      </MovingView>
    </View>
  );
}

function Burst() {
  return (
    <>
      <MovingView motion={opening} style={styles.ring} />
      {bubbles.map(({ angle, color, flying }) => (
        <MovingView key={angle} motion={flying} style={[styles.bubble, color]} />
      ))}
    </>
  );
}

const beating = moves({
  frames: framesOf((now) => {
    const scale = 1 - 0.6 * Math.cos(now * Math.PI * 2.5) * (1 - now);
    return { transform: `scale(${scale})` };
  }),
  ms: 500,
  isOnce: true,
});

const opening = moves({
  frames: framesOf((now) => ({
    opacity: now < 1 ? 1 : 0,
    borderWidth: (circle / 2) * (1 - now),
    transform: `scale(${now})`,
  })),
  ms: 400,
  isOnce: true,
});

const bubbles = [0, 60, 120, 180, 240, 300].map((angle) => ({
  angle,
  color: { backgroundColor: angle % 120 === 0 ? colors.secondary : colors.warning },
  flying: moves({
    frames: framesOf((now) => ({
      opacity: now > 0.15 ? 1 - now : 0,
      transform: `rotate(${angle}deg) translateY(${-reach * Math.sqrt(now)}px) scale(${1 - now / 2})`,
    })),
    ms: 1000,
    isOnce: true,
  }),
}));

const styles = StyleSheet.create({
  room: { width: room, height: room, alignItems: "center", justifyContent: "center" },
  // Both are out of sight unless they move.
  ring: {
    position: "absolute",
    width: circle,
    height: circle,
    borderRadius: circle / 2,
    borderColor: colors.secondary,
  },
  bubble: { position: "absolute", width: 5, height: 5, borderRadius: 2.5, opacity: 0 },
});
