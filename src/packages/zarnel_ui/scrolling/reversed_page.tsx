import type { ReactNode } from "react";
import { ScrollView } from "react-native";
import { reversed } from "./reversed";
import { ScrollContext } from "./scroll";
import { type ScrollAreaProps, useScrollArea } from "./use_scroll_area";

interface ReversedPageProps extends ScrollAreaProps {
  children: ReactNode;
}

/** The page begins at its bottom and grows upwards, as a chat. */
export function ReversedPage({ children, ...props }: ReversedPageProps) {
  const { scroll, area, firstChild } = useScrollArea(props, true);
  return (
    <ScrollContext value={scroll}>
      <ScrollView
        {...area}
        {...reversed.page}
        contentContainerStyle={reversed.rows}
        style={[area.style, reversed.page.style]}
      >
        {firstChild}
        {children}
      </ScrollView>
    </ScrollContext>
  );
}
