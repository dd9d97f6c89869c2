import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef } from "react";
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from "react-native";
import { useReducedMotion } from "@/packages/zarnel_ui/motion/use_reduced_motion";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { Strip } from "@/packages/zarnel_ui/scrolling/strip";

interface CarouselProps {
  count: number;
  isSeen: boolean;
  /** A repeated slide can be tapped, but keys pass it. */
  children: (place: number, isRepeated: boolean) => ReactNode;
}

const slideShare = 0.9;
const everyMs = 6000;
const glideMs = 800;
const settleMs = 200;
/** A row runs on after the finger has let go. It counts as resting once nothing moved for so long. */
const restsAfterMs = 120;
/** So many slides are repeated at both ends, to look past them. */
const repeated = 2;

/** A row without an end that goes on by itself while it is seen. */
export function Carousel({ count, isSeen, children }: CarouselProps) {
  const { width } = useScreenSize();
  const step = slideShare * width;
  const view = useRef<{ scrollTo: (to: { x: number; animated: boolean }) => void }>(null);
  const offset = useRef(0);
  /** Where the row has sent itself, from the place on that was told last: a phone tells of it a frame late. */
  const sent = useRef<number[]>([]);
  const frame = useRef(0);
  const isHeld = useRef(false);
  const hasKeyboard = useRef(false);
  const resting = useRef<ReturnType<typeof setTimeout>>(undefined);

  const offsetOf = (place: number) => (place + repeated) * step - ((1 - slideShare) / 2) * width;
  const placeNow = () => Math.round((offset.current - offsetOf(0)) / step);
  const moveTo = (x: number) => {
    offset.current = x;
    sent.current.push(x);
    view.current?.scrollTo({ x, animated: false });
  };
  const stop = () => {
    cancelAnimationFrame(frame.current);
    clearTimeout(resting.current);
  };
  const glideTo = (place: number, ms: number) => {
    stop();
    const from = offset.current;
    const start = performance.now();
    const go = () => {
      const rest = Math.max(0, 1 - (performance.now() - start) / ms);
      moveTo(offsetOf(place) + (from - offsetOf(place)) * rest ** 3);
      // A repeated slide gives way to the one that it repeats.
      if (rest > 0) frame.current = requestAnimationFrame(go);
      else moveTo(offsetOf((place + count) % count));
    };
    go();
  };

  const begin = useEffectEvent(() => moveTo(offsetOf(placeNow())));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the places follow from the width
  useLayoutEffect(() => {
    offset.current = offsetOf(0);
    begin();
  }, [width]);
  const leave = useEffectEvent(() => stop());
  useEffect(() => () => leave(), []);

  const isStill = useReducedMotion();
  const goOn = useEffectEvent(() => {
    if (!isHeld.current && !hasKeyboard.current) glideTo(placeNow() + 1, glideMs);
  });
  useEffect(() => {
    if (!isSeen || isStill) return undefined;
    const timer = setInterval(() => goOn(), everyMs);
    return () => clearInterval(timer);
  }, [isSeen, isStill]);

  const settleSoon = () => {
    clearTimeout(resting.current);
    resting.current = setTimeout(() => {
      if (!isHeld.current) glideTo(placeNow(), settleMs);
    }, restsAfterMs);
  };
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { x } = nativeEvent.contentOffset;
    const told = sent.current.findLastIndex((own) => Math.abs(x - own) < 2);
    sent.current = told < 0 ? [x] : sent.current.slice(told);
    if (told >= 0) return;
    // Something else than `glideTo` moves the row.
    stop();
    offset.current = x;
    settleSoon();
  };
  const hold = () => {
    stop();
    isHeld.current = true;
  };
  const release = () => {
    isHeld.current = false;
    settleSoon();
  };

  const places = Array.from({ length: count + 2 * repeated }, (_, index) => index - repeated);
  return (
    <View
      onPointerDown={hold}
      onPointerUp={release}
      onTouchStart={hold}
      onTouchEnd={release}
      onTouchCancel={release}
      onFocus={({ target }) => {
        hasKeyboard.current = isByKeyboard(target);
        if (!hasKeyboard.current) return;
        // A row that is just gliding on would leave the slide behind to which the browser scrolls.
        stop();
        settleSoon();
      }}
      onBlur={() => {
        hasKeyboard.current = false;
      }}
    >
      <Strip
        ref={view as never}
        onScroll={onScroll}
        // As soon as a drag begins, a phone takes the touch away: it cancels that and tells of the drag instead.
        onScrollBeginDrag={hold}
        onScrollEndDrag={release}
        scrollEventThrottle={16}
      >
        {places.map((place) => (
          <View
            key={place}
            aria-hidden={place < 0 || place >= count}
            style={[styles.slide, { width: step }]}
          >
            {children((place + count) % count, place < 0 || place >= count)}
          </View>
        ))}
      </Strip>
    </View>
  );
}

/** A tap gives the focus, too, and keeps it when one comes back to the page. */
const isByKeyboard = (target: unknown) =>
  (target as Partial<Element>).matches?.(":focus-visible") ?? false;

const styles = StyleSheet.create({ slide: { paddingHorizontal: 4 } });
