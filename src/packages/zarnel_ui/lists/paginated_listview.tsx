import type { ReactElement } from "react";
import { StyleSheet, View } from "react-native";
import { RetryOnError } from "../feedback/retry_on_error";
import { Spinner } from "../spinner";
import { List, type ListProps } from "./list";

export interface PaginatedListviewProps<Item>
  extends Omit<ListProps<Item>, "footer" | "onNearEnd"> {
  /** No further page exists. */
  hasReachedMax: boolean;
  /** The last request for a page failed. */
  hasError?: boolean;
  isRetrying?: boolean;
  /** Asks for the next page; comes more than once while one is on its way. */
  onLoadMore: () => void;
  loader?: ReactElement;
}

/** A list that asks for its next page when its end is near. */
export function PaginatedListview<Item>({
  hasReachedMax,
  hasError = false,
  isRetrying = false,
  onLoadMore,
  loader = <Spinner />,
  ...list
}: PaginatedListviewProps<Item>) {
  const end = hasError ? (
    <RetryOnError message="unexpected_error_occured" onRetry={onLoadMore} isLoading={isRetrying} />
  ) : (
    <View style={styles.loader}>{loader}</View>
  );
  return (
    <List
      {...list}
      footer={hasReachedMax ? undefined : end}
      onNearEnd={hasReachedMax || hasError ? undefined : onLoadMore}
    />
  );
}

const styles = StyleSheet.create({ loader: { alignItems: "center", padding: 24 } });
