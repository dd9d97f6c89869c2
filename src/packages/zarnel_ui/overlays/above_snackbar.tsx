import { StyleSheet, type ViewProps, type ViewStyle } from "react-native";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { AnimatedView } from "../motion/keyframes";
import { material } from "../tokens/material";
import { roomForSnackbar } from "./room_for_snackbar";

/** Whatever can be tapped at the foot of a page stands in this. It moves up while a snackbar is there. */
export function AboveSnackbar({ style, ...view }: ViewProps) {
  const room = useBlocState(roomForSnackbar);
  return (
    <AnimatedView
      {...view}
      style={[style, styles.gliding, { transform: [{ translateY: -room }] }]}
    />
  );
}

/** Stands at the end of a sheet or the like, so that no message covers any of it. */
export function SnackbarRoom() {
  const height = useBlocState(roomForSnackbar);
  return <AnimatedView style={[styles.growing, { height }]} />;
}

const transitionDuration = `${material.snackbar.fadeMs}ms`;

const styles = StyleSheet.create({
  gliding: { transitionProperty: "transform", transitionDuration } as ViewStyle,
  growing: { transitionProperty: "height", transitionDuration } as ViewStyle,
});
