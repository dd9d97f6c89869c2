import { type Ref, useImperativeHandle, useRef } from "react";
import { ScrollView, type ScrollViewProps } from "react-native";
import { useMouseDrag } from "./mouse_drag";

interface Props extends Omit<ScrollViewProps, "horizontal" | "showsHorizontalScrollIndicator"> {
  ref?: Ref<Pick<ScrollView, "scrollTo">>;
}

/** A row that scrolls sideways: a finger swipes it, the mouse drags it. */
export function Strip({ ref, ...props }: Props) {
  const view = useRef<ScrollView>(null);
  useMouseDrag(view);
  useImperativeHandle(ref, () => ({ scrollTo: (to) => view.current?.scrollTo(to) }));
  return <ScrollView {...props} ref={view} horizontal showsHorizontalScrollIndicator={false} />;
}
