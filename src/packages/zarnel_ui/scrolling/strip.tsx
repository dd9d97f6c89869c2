import { useRef } from "react";
import { ScrollView, type ScrollViewProps } from "react-native";
import { useMouseDrag } from "./mouse_drag";

type Props = Omit<ScrollViewProps, "horizontal" | "showsHorizontalScrollIndicator">;

/** A row that scrolls sideways: a finger swipes it, the mouse drags it. */
export function Strip(props: Props) {
  const view = useRef<ScrollView>(null);
  useMouseDrag(view);
  return <ScrollView {...props} ref={view} horizontal showsHorizontalScrollIndicator={false} />;
}
