import type { ReactNode, Ref } from "react";
import { ScrollView, type ViewStyle } from "react-native";
import { reversed } from "./reversed";
import { type Scroll, ScrollContext } from "./scroll";
import { useScrollArea } from "./use_scroll_area";

interface ReversedPageProps {
  ref?: Ref<Scroll>;
  style?: ViewStyle;
  children: ReactNode;
}

/** A page that begins at its bottom and grows upwards, as a chat. */
export function ReversedPage({ ref, style, children }: ReversedPageProps) {
  const { scroll, area, firstChild } = useScrollArea(ref, true);
  return (
    <ScrollContext value={scroll}>
      <ScrollView
        {...area}
        {...reversed.page}
        contentContainerStyle={reversed.rows}
        style={[area.style, reversed.page.style, style]}
      >
        {firstChild}
        {children}
      </ScrollView>
    </ScrollContext>
  );
}
