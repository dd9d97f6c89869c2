import { type ReactNode, type Ref, useRef } from "react";
import { StyleSheet } from "react-native";
import { RoomForMenu } from "@/app/menu/navigation_menu/room_for_menu";
import { textScaleFactor } from "@/packages/zarnel_ui/screen_size";
import type { Scroll } from "@/packages/zarnel_ui/scrolling/scroll";
import { ScrollPage, ScrollTab } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { SidewaysSwipe } from "@/packages/zarnel_ui/scrolling/sideways_swipe";
import { TabBar } from "@/packages/zarnel_ui/tab_bar";
import { grey } from "@/packages/zarnel_ui/tokens/colors";

interface ListingsTab {
  label: string;
  view: ReactNode;
}

interface ExtendedPaginatedListingsProps {
  ref?: Ref<Scroll>;
  /** Scrolls away above the tabs. */
  header: ReactNode;
  /** The tabs aren't known while the page decides what to show. */
  tabs: readonly ListingsTab[] | undefined;
  selected: number;
  onSelect: (index: number) => void;
  /** Whoever goes back gets to the top first. */
  scrollsUpFirst?: boolean;
}

/** Each feed keeps its place. */
export function ExtendedPaginatedListings({
  ref,
  header,
  tabs = [],
  selected,
  onSelect,
  scrollsUpFirst = true,
}: ExtendedPaginatedListingsProps) {
  const scroll = useRef<Scroll>(null);
  const select = (index: number) => {
    if (index === selected) scroll.current?.scrollToTop();
    else onSelect(index);
  };
  const turn = (direction: "left" | "right") => {
    const next = selected + (direction === "left" ? 1 : -1);
    if (tabs[next]) onSelect(next);
  };

  return (
    <ScrollPage
      ref={(page) => {
        scroll.current = page;
        if (typeof ref === "function") ref(page);
        else if (ref) ref.current = page;
      }}
      scrollsUpFirst={scrollsUpFirst}
      header={header}
      bar={
        tabs.length > 0 && (
          <TabBar
            labels={tabs.map(({ label }) => label)}
            selected={selected}
            onSelect={select}
            height={52 * textScaleFactor()}
            unselectedColor={grey[800]}
            isSpaced
          />
        )
      }
    >
      <SidewaysSwipe onSwipe={turn} style={styles.feeds}>
        {tabs.map(({ label, view }, index) => (
          <ScrollTab key={label} isShown={index === selected}>
            {view}
          </ScrollTab>
        ))}
      </SidewaysSwipe>
      <RoomForMenu />
    </ScrollPage>
  );
}

const styles = StyleSheet.create({ feeds: { flexGrow: 1 } });
