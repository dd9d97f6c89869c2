import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import type { SearchResult } from "@/core/data/models/search_result";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { RetryOnErrorListings } from "@/packages/zarnel_ui/feedback/retry_on_error_listings";
import { useNearEnd, useOnRefresh } from "@/packages/zarnel_ui/scrolling/scroll";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { ListingsGrid, type ListingsGridProps } from "./listings_grid";
import {
  Fetch,
  PaginatedListingsBloc,
  PaginatedListingsError,
  PaginatedListingsLoaded,
  ReFetch,
} from "./paginated_listings_bloc";

interface PaginatedListingsProps extends Pick<ListingsGridProps, "flavor" | "renderCard"> {
  /** The address of the first page. */
  url?: string;
  /** A first page that is there already. Another one needs another `key`. */
  initialResult?: SearchResult;
  /** What pulling the page down does; without it the first page is loaded anew. */
  onRefresh?: () => Promise<void>;
  header?: ReactNode;
  /** Shown when the last listing has been reached. */
  footer?: ReactNode;
  /** Shown instead of the grid when there are no listings. */
  empty?: ReactNode;
}

/** Stands within a page that scrolls, and has no end. */
export function PaginatedListings({ url, initialResult, ...view }: PaginatedListingsProps) {
  return (
    <Provide
      key={url}
      all={[
        provide(PaginatedListingsBloc, () => new PaginatedListingsBloc(initialResult, { url })),
      ]}
    >
      <PaginatedListingsBuilder {...view} />
    </Provide>
  );
}

/** The grid alone, for a container that is provided above it. */
export function PaginatedListingsBuilder({
  flavor,
  renderCard,
  onRefresh,
  header,
  footer,
  empty,
}: Omit<PaginatedListingsProps, "url" | "initialResult">) {
  const bloc = useBloc(PaginatedListingsBloc);
  const state = useBlocState(PaginatedListingsBloc);
  const loaded = state instanceof PaginatedListingsLoaded ? state : undefined;
  const failed = state instanceof PaginatedListingsError ? state : undefined;

  const fetch = () => bloc.add(new Fetch());
  const canGoOn = loaded !== undefined && !loaded.hasReachedMax && !loaded.isLoading;
  useNearEnd(canGoOn ? fetch : undefined);
  useOnRefresh(
    onRefresh ?? (() => new Promise((complete) => bloc.add(new ReFetch(() => complete())))),
  );

  if (empty && loaded?.listings.length === 0) return empty;
  return (
    <View>
      {header}
      <View style={styles.gap} />
      <ListingsGrid listings={state.listings} flavor={flavor} renderCard={renderCard} hasExtras />
      {loaded?.hasReachedMax && footer}
      {failed && <RetryOnErrorListings message={failed.exception.message} onRetry={fetch} />}
      {!failed && (!loaded || loaded.isLoading) && <Spinner style={styles.spinner} />}
    </View>
  );
}

const styles = StyleSheet.create({
  gap: { height: 6 },
  spinner: { margin: 16 },
});
