/*
 * Puts a grid of listings on a page that scrolls, refreshes when pulled and asks for more near its
 * end. It keeps no state: the owner passes listings and flags down and hears back through
 * `onLoadMore` and `onRefresh`.
 */
import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { isAlmostAtEnd, useNearEnd } from "@/packages/zarnel_ui/scrolling/scroll";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { ListingsGrid, type ListingsGridProps } from "./listings_grid";

interface Feed extends Pick<ListingsGridProps, "listings" | "flavor" | "renderCard"> {
  hasReachedMax: boolean;
  /** Asks for the next page, also after a failure. */
  onLoadMore: () => void;
  isLoading: boolean;
  hasError: boolean;
}

interface PaginatedGridviewProps extends Feed {
  onRefresh: () => Promise<void>;
  /** Stands below the last listing. */
  children?: ReactNode;
}

/** The listings belong to another container. */
export function PaginatedGridview({ onRefresh, children, ...feed }: PaginatedGridviewProps) {
  return (
    <ScrollPage onRefresh={onRefresh}>
      <Grid {...feed} />
      {children}
    </ScrollPage>
  );
}

function Grid({ hasReachedMax, onLoadMore, isLoading, hasError, ...grid }: Feed) {
  // After an error no callback is passed, so the feed doesn't ask again by itself at each scroll;
  // the retry block calls `onLoadMore` instead.
  useNearEnd(hasReachedMax || isLoading || hasError ? undefined : onLoadMore, isAlmostAtEnd);
  return (
    <>
      <ListingsGrid {...grid} />
      {isLoading && <Spinner style={styles.spinner} />}
      {!isLoading && hasError && !hasReachedMax && (
        <RetryBlock message={t("unexpected_error_occured")} onRetry={onLoadMore} />
      )}
    </>
  );
}

/**
 * A percentage margin is taken from the parent's width, so a width of 360 gives 60 above and
 * below.
 */
const styles = StyleSheet.create({ spinner: { marginVertical: `${100 / 6}%` } });
