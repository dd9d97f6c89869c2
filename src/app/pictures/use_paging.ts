import { useEffect, useState } from "react";
import {
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";

interface PagingOptions {
  count: number;
  /** The width of one page. */
  width: number;
  initialIndex?: number;
}

/** The part of a page that one has to drag to get to the next. */
const enough = 0.3;
/** A page that is let go moves on as far as it would get in so many seconds at its speed. */
const momentum = 0.2;
/** How much of a pull beyond the first or last page is followed. */
const give = 0.3;
/** On a busy machine the first frame can be older than the motion, which would begin far on the other side. */
const decelerate = (time: number) => {
  "worklet";
  return 1 - (1 - Math.max(0, time)) ** 3;
};
const settling = { duration: 250, easing: decelerate };

export function usePaging({ count, width, initialIndex = 0 }: PagingOptions) {
  const last = count - 1;
  /** The place is counted in pages, and lies between two of them while they move. */
  const place = useSharedValue(initialIndex);
  const start = useSharedValue(initialIndex);
  const [index, setIndex] = useState(initialIndex);

  useAnimatedReaction(
    () => Math.min(last, Math.max(0, Math.round(place.get()))),
    (now, before) => {
      if (before !== null && now !== before) scheduleOnRN(setIndex, now);
    },
  );

  // There may be fewer pages than before.
  useEffect(() => {
    if (place.get() > last) place.set(Math.max(0, last));
  }, [place, last]);

  const goTo = (page: number) => {
    "worklet";
    place.set(withTiming(Math.min(last, Math.max(0, page)), settling));
  };
  const begin = () => {
    "worklet";
    start.set(place.get());
  };
  const move = (distance: number) => {
    "worklet";
    const wanted = start.get() - distance / width;
    const allowed = Math.min(last, Math.max(0, wanted));
    place.set(allowed + (wanted - allowed) * give);
  };
  const end = (velocity: number) => {
    "worklet";
    const from = Math.round(start.get());
    const way = place.get() - (velocity * momentum) / width - from;
    goTo(Math.abs(way) > enough ? from + Math.sign(way) : from);
  };

  const row = useAnimatedStyle(() => ({ transform: [{ translateX: -place.get() * width }] }));
  return { index, place, row, goTo, begin, move, end };
}
