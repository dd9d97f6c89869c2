import type { ReactNode } from "react";
import { ReversedPage } from "../scrolling/reversed_page";
import { ScrollPage } from "../scrolling/scroll_page";
import type { ScrollAreaProps } from "../scrolling/use_scroll_area";
import { PaginatedList, type PaginatedListProps } from "./paginated_list";

interface PaginatedListviewProps<Item> extends PaginatedListProps<Item>, ScrollAreaProps {
  /** Set where the first item stands at the bottom, as in a chat, and the list grows at the top. */
  isReversed?: boolean;
  /** Refreshes when the list is pulled down. */
  onRefresh?: () => Promise<void>;
  /** Stands below the last item. */
  children?: ReactNode;
}

/** A `PaginatedList` that scrolls by itself, in the room that it is given. */
export function PaginatedListview<Item>({
  ref,
  onMove,
  style,
  isReversed = false,
  onRefresh,
  children,
  ...list
}: PaginatedListviewProps<Item>) {
  const area = { ref, onMove, style };
  const rows = <PaginatedList {...list} />;
  return isReversed ? (
    <ReversedPage {...area}>{rows}</ReversedPage>
  ) : (
    <ScrollPage {...area} onRefresh={onRefresh}>
      {rows}
      {children}
    </ScrollPage>
  );
}
