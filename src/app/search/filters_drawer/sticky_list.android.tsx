import { createContext, useContext, useImperativeHandle } from "react";
import type { ScrollView, View } from "react-native";
import Animated, {
  type AnimatedRef,
  measure,
  type SharedValue,
  useAnimatedRef,
  useAnimatedStyle,
  useScrollOffset,
  useSharedValue,
} from "react-native-reanimated";
import type { StickyListProps, StickySectionProps } from "./sticky_list_props";

interface List {
  content: AnimatedRef<View>;
  offset: SharedValue<number>;
}

const ListContext = createContext<List | undefined>(undefined);

/** The header of a section stays at the top while the rest of the section scrolls below. */
export function StickyList({ ref, children, ...props }: StickyListProps) {
  const view = useAnimatedRef<Animated.ScrollView>();
  const content = useAnimatedRef<View>();
  const offset = useScrollOffset(view);
  useImperativeHandle(ref, () => view.current as unknown as ScrollView);
  return (
    <ListContext value={{ content, offset }}>
      <Animated.ScrollView {...props} ref={view}>
        <Animated.View ref={content} collapsable={false}>
          {children}
        </Animated.View>
      </Animated.ScrollView>
    </ListContext>
  );
}

export function StickySection({ header, style, children }: StickySectionProps) {
  const list = useContext(ListContext);
  const section = useAnimatedRef<View>();
  const headerHeight = useSharedValue(0);

  const headerStyle = useAnimatedStyle(() => {
    const offset = list?.offset.get() ?? 0;
    const content = list && offset > 0 ? measure(list.content) : null;
    const own = content && measure(section);
    if (!own) return { transform: [{ translateY: 0 }] };
    // Places on the screen are told a little late while the list scrolls, but all alike.
    const hidden = offset - (own.pageY - content.pageY);
    const room = own.height - headerHeight.get();
    return { transform: [{ translateY: Math.max(0, Math.min(hidden, room)) }] };
  });

  return (
    <Animated.View ref={section} collapsable={false} style={style}>
      <Animated.View
        onLayout={({ nativeEvent }) => headerHeight.set(nativeEvent.layout.height)}
        style={[{ zIndex: 1 }, headerStyle]}
      >
        {header}
      </Animated.View>
      {children}
    </Animated.View>
  );
}
