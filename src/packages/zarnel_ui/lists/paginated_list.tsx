import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { RetryOnError } from "../feedback/retry_on_error";
import { reversed } from "../scrolling/reversed";
import { isAlmostAtEnd, useNearEnd, useScroll } from "../scrolling/scroll";
import { Spinner } from "../spinner";
import { List, type ListProps } from "./list";

export interface PaginatedListProps<Item> extends ListProps<Item> {
  /** No further page exists. */
  hasReachedMax: boolean;
  /** The last request for a page failed. */
  hasError?: boolean;
  isRetrying?: boolean;
  /** Asks for the next page; comes more than once while one is on its way. */
  onLoadMore: () => void;
  loader?: ReactNode;
}

/** A list that scrolls with its page, and asks for more when the page's end is near. */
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
        <RetryOnError
          message="unexpected_error_occured"
          onRetry={onLoadMore}
          isLoading={isRetrying}
        />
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

const styles = StyleSheet.create({ loader: { alignItems: "center", padding: 24 } });
