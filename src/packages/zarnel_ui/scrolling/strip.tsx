import { type Ref, useImperativeHandle, useRef } from "react";
import { ScrollView, type ScrollViewProps } from "react-native";
import { useMouseDrag } from "./mouse_drag";
import { Scroll, ScrollContext } from "./scroll";

interface Props extends Omit<ScrollViewProps, "horizontal" | "showsHorizontalScrollIndicator"> {
  ref?: Ref<Pick<ScrollView, "scrollTo">>;
}

/** A finger swipes the row, the mouse drags it. */
export function Strip({ ref, ...props }: Props) {
  const view = useRef<ScrollView>(null);
  useMouseDrag(view);
  useImperativeHandle(ref, () => ({ scrollTo: (to) => view.current?.scrollTo(to) }));
  return (
    <ScrollContext value={nothing}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        {...props}
        ref={view}
        horizontal
        showsHorizontalScrollIndicator={false}
      />
    </ScrollContext>
  );
}

/** What stands in a strip brings itself into view no more than the strip does. */
const nothing = new Scroll();
