import type { Ref } from "react";
import type { ViewStyle } from "react-native";
import { ReversedPage } from "../scrolling/reversed_page";
import type { Scroll } from "../scrolling/scroll";
import { ScrollPage } from "../scrolling/scroll_page";
import { PaginatedList, type PaginatedListProps } from "./paginated_list";

interface PaginatedListviewProps<Item> extends PaginatedListProps<Item> {
  ref?: Ref<Scroll>;
  /** The first item stands at the bottom, as in a chat, and the list grows at the top. */
  isReversed?: boolean;
  /** Refreshes when the list is pulled down. */
  onRefresh?: () => Promise<void>;
  style?: ViewStyle;
}

/** A `PaginatedList` that scrolls by itself, in the room that it is given. */
export function PaginatedListview<Item>({
  ref,
  isReversed = false,
  onRefresh,
  style,
  ...list
}: PaginatedListviewProps<Item>) {
  const rows = <PaginatedList {...list} />;
  return isReversed ? (
    <ReversedPage ref={ref} style={style}>
      {rows}
    </ReversedPage>
  ) : (
    <ScrollPage ref={ref} onRefresh={onRefresh} style={style}>
      {rows}
    </ScrollPage>
  );
}
