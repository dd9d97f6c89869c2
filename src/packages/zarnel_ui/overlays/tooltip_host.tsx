import { useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import { fadingIn } from "../motion/frames";
import { MovingView, moves } from "../motion/moving_view";
import { grey, zarnelColorsPalette } from "../tokens/colors";
import { material } from "../tokens/material";
import { ZText } from "../z_text";
import { type Tooltip, visibleTooltip } from "./visible_tooltip";

const gap = 6;

interface Placed {
  message: string;
  place: { bottom: number } | { top: number };
}

/** Shows the tooltip above what it explains, or below where there is more room. */
export function TooltipHost() {
  const screen = useRef<View>(null);
  const [tooltip, setTooltip] = useState<Placed>();

  useBlocListener(visibleTooltip, (_, next?: Tooltip) => {
    if (!next) {
      setTooltip(undefined);
      return;
    }
    screen.current?.measureInWindow((_x, top, _width, height) => {
      const above = next.over.y - top;
      const place =
        above > height / 4
          ? { bottom: height - above + gap }
          : { top: above + next.over.height + gap };
      setTooltip({ message: next.message, place });
    });
  });

  return (
    <View ref={screen} style={[StyleSheet.absoluteFill, styles.screen]}>
      {tooltip && (
        <MovingView
          key={tooltip.message}
          motion={coming}
          aria-hidden
          style={[styles.box, tooltip.place]}
        >
          <ZText style={styles.message}>{tooltip.message}</ZText>
        </MovingView>
      )}
    </View>
  );
}

const coming = moves({ frames: fadingIn, ms: material.tooltip.fadeMs, isOnce: true });

const styles = StyleSheet.create({
  screen: { pointerEvents: "none" },
  box: {
    position: "absolute",
    alignSelf: "center",
    marginHorizontal: 20,
    padding: 12,
    borderRadius: 6,
    backgroundColor: grey.main,
  },
  message: { color: zarnelColorsPalette.white },
});
