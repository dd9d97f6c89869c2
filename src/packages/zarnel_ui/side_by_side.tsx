import { Children, type ReactNode, useLayoutEffect, useState } from "react";
import { Keyboard, StyleSheet, View } from "react-native";
import { MovingView } from "./motion/moving_view";
import { fromTheLeft, fromTheRight } from "./motion/slides";

interface SideBySideProps {
  /** The place of the view that is seen. */
  shown: number;
  children: ReactNode;
}

/** The view that is shown comes in from its side, and the others stay as they were left. */
export function SideBySide({ shown, children }: SideBySideProps) {
  const [now, setNow] = useState<{ shown: number; from?: typeof fromTheLeft }>({ shown });
  if (now.shown !== shown) {
    setNow({ shown, from: shown < now.shown ? fromTheLeft : fromTheRight });
  }
  // Android would leave the keyboard there for a field that isn't seen any more.
  useLayoutEffect(() => {
    if (now.from) Keyboard.dismiss();
  }, [now]);
  return (
    <View style={styles.window}>
      {Children.map(children, (view, place) => (
        <MovingView
          motion={place === now.shown ? now.from : undefined}
          style={[styles.view, place !== now.shown && styles.hidden]}
        >
          {view}
        </MovingView>
      ))}
    </View>
  );
}

interface LateViewProps {
  isShown: boolean;
  children: ReactNode;
}

/** The view is made when it is first shown, and kept from then on. */
export function LateView({ isShown, children }: LateViewProps) {
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) setWasShown(true);
  return wasShown && children;
}

const styles = StyleSheet.create({
  window: { flex: 1, overflow: "hidden" },
  view: { flex: 1 },
  hidden: { display: "none" },
});
