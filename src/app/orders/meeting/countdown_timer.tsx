/*
 * Draws a ring that empties as time runs out, with minutes and seconds inside, and calls back at
 * zero. A run holds a fixed end time and a total; an interval compares the end with the clock and
 * stores the seconds left, from which both the ring and the text are drawn. Restarting through the
 * ref stores a new run, which replaces the interval.
 */
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useState } from "react";
import { StyleSheet, View } from "react-native";
import Svg, { Circle } from "react-native-svg";
import { zarnelColorsPalette as colors, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

export interface Countdown {
  /** Begins anew with this many seconds. */
  restart(seconds: number): void;
}

interface CountdownTimerProps {
  /** These seconds and the next count from the moment when the view appears. */
  remainingSeconds: number;
  /**
   * Affects only the ring: with 125 seconds remaining and 775 elapsed it starts at 125/900, about
   * 14 percent, instead of full.
   */
  elapsedSeconds: number;
  /** A hidden countdown takes no room and runs on. */
  isHidden?: boolean;
  /**
   * Called once when a run reaches zero. If nothing remains at the start, it still comes with the
   * first tick, about 250 ms later, and not during rendering.
   */
  onComplete: () => void;
  ref?: Ref<Countdown>;
}

export function CountdownTimer({
  remainingSeconds,
  elapsedSeconds,
  isHidden = false,
  onComplete,
  ref,
}: CountdownTimerProps) {
  const [run, setRun] = useState(() => runOf(remainingSeconds, elapsedSeconds));
  const [left, setLeft] = useState(remainingSeconds);
  // Lets the interval call the newest onComplete without being set up again whenever the parent
  // passes another function.
  const complete = useEffectEvent(onComplete);

  useImperativeHandle(ref, () => ({
    restart(seconds) {
      // Each run is a new object, so even a restart with the same number of seconds triggers the
      // effect below.
      setRun(runOf(seconds, 0));
      setLeft(seconds);
    },
  }));

  useEffect(() => {
    // The clock tells how much is left, since the phone stops all timers of an app that is put away.
    const timer = setInterval(() => {
      // Rounded up, so 1200 ms still counts as 2 seconds, and zero comes only once the end is
      // reached. The lower bound keeps a late tick, say after the app was put away, from going
      // negative.
      const now = Math.max(0, Math.ceil((run.end - Date.now()) / 1000));
      setLeft(now);
      if (now > 0) return;
      clearInterval(timer);
      complete();
    }, 250);
    return () => clearInterval(timer);
  }, [run]);

  const length = 2 * Math.PI * radius;
  // A total of zero would mean a division by zero, so the ring is then empty. Otherwise the share
  // sets the length of the dash: 125 of 900 seconds gives about 61 of 440. The gap is a full
  // circumference, so no second dash appears, and the rotation by -90 degrees starts it at the
  // top.
  const share = run.total > 0 ? left / run.total : 0;
  return (
    <View aria-hidden={isHidden} style={[styles.room, isHidden && styles.hidden]}>
      <View style={styles.ring}>
        <Svg width={size} height={size} style={StyleSheet.absoluteFill}>
          <Circle {...circle} stroke={colors.grey200} />
          <Circle
            {...circle}
            stroke={primary.main}
            strokeDasharray={[share * length, length]}
            transform={`rotate(-90 ${size / 2} ${size / 2})`}
          />
        </Svg>
        <ZText role="timer" type="headlineSmall" style={styles.time}>
          {`${twoDigits(left / 60)}:${twoDigits(left % 60)}`}
        </ZText>
      </View>
    </View>
  );
}

const runOf = (remaining: number, elapsed: number) => ({
  end: Date.now() + remaining * 1000,
  total: remaining + elapsed,
});

/**
 * Rounds down before padding: 125 seconds pass in 2.08 and 5, giving "02" and "05".
 */
const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, "0");

const size = 150;
const stroke = 10;
/**
 * The stroke is drawn half to each side of the radius. At 70 its outer edge falls at 75, just
 * inside the 150 wide drawing, so it isn't cut off.
 */
const radius = (size - stroke) / 2;
const circle = { cx: size / 2, cy: size / 2, r: radius, strokeWidth: stroke, fill: "none" };

const styles = StyleSheet.create({
  room: { alignItems: "center" },
  hidden: { display: "none" },
  ring: {
    width: size,
    height: size,
    borderRadius: size / 2,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: colors.white,
  },
  time: { fontWeight: "700", fontVariant: ["tabular-nums"] },
});
