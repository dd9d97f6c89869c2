import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useRouteObserver } from "@/app/routing/use_page";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { Divider } from "@/packages/zarnel_ui/divider";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { PaginatedList } from "@/packages/zarnel_ui/lists/paginated_list";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import type { PagedBloc } from "./paged_bloc";

interface PagedRowsProps<Item extends { id: string }> {
  bloc: PagedBloc<object, Item>;
  /** Has to stay the same function while it draws the same. */
  renderItem: (item: Item) => ReactNode;
  /** Shown where there is nothing to list. */
  empty: ReactNode;
  /** Says that the first page couldn't be had, instead of what the failure says. */
  failure?: string;
}

/** Stands within a page that scrolls. */
export function PagedRows<Item extends { id: string }>({
  bloc,
  renderItem,
  empty,
  failure,
}: PagedRowsProps<Item>) {
  const { items, lastPage, hasReachedMax, error } = useBlocState(bloc);
  useBlocListener(bloc, (previous, next) => {
    if (next.error && next.error !== previous.error) ZarnelSnackbar.error(t(next.error.message));
  });

  if (items.length > 0) {
    return (
      <PaginatedList
        items={items}
        keyOf={({ id }) => id}
        renderItem={renderItem}
        separator={<Divider />}
        hasReachedMax={hasReachedMax}
        hasError={error !== undefined}
        onLoadMore={() => bloc.loadMore()}
      />
    );
  }
  return (
    <View style={styles.notice}>
      {error ? (
        <RetryBlock message={failure ?? error.message} onRetry={() => void bloc.refresh()} />
      ) : lastPage ? (
        empty
      ) : (
        <CentredSpinner />
      )}
    </View>
  );
}

/** Has a tab to itself. */
export function PagedTab<Item extends { id: string }>(props: PagedRowsProps<Item>) {
  const { bloc } = props;
  useRouteObserver({ didPopNext: () => bloc.catchUp() });
  return (
    <ScrollPage onRefresh={() => bloc.refresh()}>
      <PagedRows {...props} />
    </ScrollPage>
  );
}

const styles = StyleSheet.create({ notice: { paddingVertical: 24 } });
