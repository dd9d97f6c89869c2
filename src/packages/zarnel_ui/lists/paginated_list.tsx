import { type ReactNode, useEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { RetryOnError } from "../feedback/retry_on_error";
import { roomForSnackbar } from "../overlays/room_for_snackbar";
import { reversed } from "../scrolling/reversed";
import { isAlmostAtEnd, useNearEnd, useScroll } from "../scrolling/scroll";
import { Spinner } from "../spinner";
import { List, type ListProps } from "./list";

export interface PaginatedListProps<Item> extends ListProps<Item> {
  /** Set when no further page exists. */
  hasReachedMax: boolean;
  /** Set when the last request for a page failed. */
  hasError?: boolean;
  isRetrying?: boolean;
  /** Asks for the next page. It may be called more than once while one is on its way. */
  onLoadMore: () => void;
  loader?: ReactNode;
}

export function PaginatedList<Item>({
  hasReachedMax,
  hasError = false,
  isRetrying = false,
  onLoadMore,
  loader = <Spinner />,
  ...list
}: PaginatedListProps<Item>) {
  const { isReversed } = useScroll();
  useNearEnd(hasReachedMax || hasError ? undefined : onLoadMore, isAlmostAtEnd);
  const end = !hasReachedMax && (
    <View style={isReversed && reversed.row}>
      {hasError ? (
        <InSight>
          <RetryOnError
            message="unexpected_error_occured"
            onRetry={onLoadMore}
            isLoading={isRetrying}
          />
        </InSight>
      ) : (
        <View style={styles.loader}>{loader}</View>
      )}
    </View>
  );
  return (
    <>
      {isReversed && end}
      <List {...list} />
      {!isReversed && end}
    </>
  );
}

/** Whoever waits at the end sees all of this, whatever a message at the page's foot covers. */
function InSight({ children }: { children: ReactNode }) {
  const scroll = useScroll();
  const view = useRef<View>(null);
  const room = useBlocState(roomForSnackbar);
  const paddingBottom = scroll.isReversed ? 0 : room;
  useEffect(() => {
    if (paddingBottom === 0) return undefined;
    const frame = requestAnimationFrame(() => {
      const { height = 0 } = view.current?.getBoundingClientRect() ?? {};
      const isAtEnd = scroll.end - scroll.offset < height;
      if (isAtEnd) scroll.bringIntoView(view.current, "end");
    });
    return () => cancelAnimationFrame(frame);
  }, [scroll, paddingBottom]);
  return (
    <View ref={view} collapsable={false} style={{ paddingBottom }}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ loader: { alignItems: "center", padding: 24 } });
