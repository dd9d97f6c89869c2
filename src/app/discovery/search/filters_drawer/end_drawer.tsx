/*
 * Lays a sliding panel and a dimmed veil over a page, and keeps the panel mounted until its way
 * out is finished. One shared value drives both the veil's opacity and the panel's offset, and is
 * written by the opening and closing animation as well as by the drag. The parent owns isOpen: a
 * tap on the veil, a swipe, back or Escape only calls onClose, and the panel is removed once the
 * parent has passed false and the animation has ended.
 */
import { useIsFocused } from "@react-navigation/native";
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from "react";
import { Pressable, StyleSheet, View } from "react-native";
import { Gesture, GestureDetector } from "react-native-gesture-handler";
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { moveFocusInto, onEscapeKey } from "@/packages/zarnel_ui/overlays/focus";
import { Layer } from "@/packages/zarnel_ui/overlays/layer";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { material, shadow } from "@/packages/zarnel_ui/tokens/material";
import { onBackButton } from "@/platform/back_button";

interface EndDrawerProps {
  isOpen: boolean;
  onClose: () => void;
  label: string;
  drawer: ReactNode;
  /** The page below. */
  children: ReactNode;
}

/** A page with a drawer that comes in from its end. */
export function EndDrawer({ isOpen, onClose, label, drawer, children }: EndDrawerProps) {
  const [isThere, setThere] = useState(isOpen);
  // Set during render, so the drawer mounts as soon as isOpen turns true. It isn't cleared here
  // when isOpen turns false, because the closing animation still needs the drawer.
  if (isOpen && !isThere) setThere(true);
  return (
    <View style={styles.page}>
      <Layer isCovered={isOpen} style={styles.page}>
        {children}
      </Layer>
      {isThere && (
        <Drawer isOpen={isOpen} onClose={onClose} onGone={() => setThere(false)} label={label}>
          {drawer}
        </Drawer>
      )}
    </View>
  );
}

interface DrawerProps extends Pick<EndDrawerProps, "isOpen" | "onClose" | "label" | "children"> {
  onGone: () => void;
}

function Drawer({ isOpen, onClose, onGone, label, children }: DrawerProps) {
  const screen = useScreenSize();
  // Leaves a strip of the page as wide as the app bar is high, unless the drawer reaches its limit
  // first. If the bar were 56 high, a screen 400 wide would give 344, and one 800 wide would give
  // 360.
  const width = Math.min(screen.width - material.appBar.height, widest);
  const content = useRef<View>(null);
  /** From 0, out of sight, to 1, in its place. */
  const shown = useSharedValue(0);

  useEffect(() => {
    shown.set(
      withTiming(isOpen ? 1 : 0, timing, (isDone) => {
        // isDone is false when another animation or a drag took over, so a drawer that is opened
        // again halfway out isn't removed. The callback runs on the UI thread, so onGone has to be
        // scheduled on the React Native one.
        if (isDone && !isOpen) scheduleOnRN(onGone);
      }),
    );
  }, [isOpen, onGone, shown]);
  useEffect(() => moveFocusInto(content.current), []);
  useClosedByBack(isOpen, onClose);

  // Only a move of 12 to the right starts the drag. A move to the left or up and down gives it up,
  // which leaves vertical scrolling to the content.
  const drag = Gesture.Pan()
    .activeOffsetX(12)
    .failOffsetX(-12)
    .failOffsetY([-12, 12])
    .onUpdate(({ translationX }) => shown.set(1 - Math.max(0, translationX) / width))
    .onEnd(({ velocityX }) => {
      // A fast swipe closes from anywhere; a slower one closes past halfway, unless it is moving
      // back. With shown at 0.4, a velocity of 0 closes and one of -100 slides the drawer in
      // again.
      if (velocityX > 500 || (velocityX >= 0 && shown.get() < 0.5)) scheduleOnRN(onClose);
      else shown.set(withTiming(1, timing));
    });
  const veilStyle = useAnimatedStyle(() => ({ opacity: shown.get() }));
  const drawerStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: (1 - shown.get()) * width }],
  }));

  return (
    <View style={styles.layer}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.veil, veilStyle]}>
        <Pressable
          accessible={false}
          tabIndex={-1}
          style={StyleSheet.absoluteFill}
          onPress={onClose}
        />
      </Animated.View>
      <GestureDetector gesture={drag} touchAction="pan-y">
        <Animated.View style={[styles.drawer, { width }, drawerStyle]}>
          <View
            ref={content}
            role="dialog"
            aria-modal
            aria-label={label}
            tabIndex={-1}
            style={styles.content}
          >
            {children}
          </View>
        </Animated.View>
      </GestureDetector>
    </View>
  );
}

/** Going back closes the drawer first, while its page is in front. */
function useClosedByBack(isOpen: boolean, onClose: () => void) {
  const isInFront = useIsFocused();
  // Reads the latest onClose, so a new callback from the parent doesn't register the listeners
  // again.
  const close = useEffectEvent(() => {
    onClose();
    return true;
  });
  // A page pushed on top takes the focus, and the drawer must not react to back or Escape
  // meanwhile.
  const isListening = isOpen && isInFront;
  useEffect(() => {
    if (!isListening) return undefined;
    const stops = [onBackButton(() => close()), onEscapeKey(() => void close())];
    return () => {
      for (const stop of stops) stop();
    };
  }, [isListening]);
}

const widest = 360;

const timing = {
  duration: material.drawer.slideMs,
  easing: Easing.bezier(...material.curves.standard),
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  layer: { ...StyleSheet.absoluteFill, overflow: "hidden" },
  veil: { backgroundColor: material.barrier },
  drawer: {
    position: "absolute",
    top: 0,
    bottom: 0,
    right: 0,
    backgroundColor: zarnelColorsPalette.white,
    ...shadow(material.drawer.elevation),
  },
  content: { flex: 1, outlineWidth: 0 },
});
