import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { confirm } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { Divider } from "@/packages/zarnel_ui/divider";
import { NoResultsContainer } from "@/packages/zarnel_ui/feedback/no_results_container";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { List } from "@/packages/zarnel_ui/lists/list";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import type { SavedItemsCubit } from "./saved_items_cubit";

interface SavedItemsProps<Item extends { id: string }> {
  cubit: SavedItemsCubit<Item>;
  renderItem: (item: Item, remove: () => void) => ReactNode;
  /** The keys of the texts about these items begin with this. */
  kind: "card" | "bank_account";
}

/** An item is deleted after a yes. */
export function SavedItems<Item extends { id: string }>({
  cubit,
  renderItem,
  kind,
}: SavedItemsProps<Item>) {
  const { items, isLoading } = useBlocState(cubit);
  useBlocListener(cubit, (_, { error, hasDeleted }) => {
    if (error) tellFailure(error);
    if (hasDeleted) ZarnelSnackbar.success(t(`${kind}_delete_success`), { durationInMs: 10_000 });
  });

  const remove = (id: string) =>
    confirm(
      {
        title: t(`${kind}_delete_dialog.title`),
        content: t(`${kind}_delete_dialog.body`),
        confirmLabel: t(`${kind}_delete_dialog.cta.main`),
      },
      () => cubit.remove(id),
    );

  if (isLoading) return <CentredSpinner />;
  if (!items?.length) {
    return (
      <View style={styles.centre}>
        {items ? (
          <NoResultsContainer text={t(`no_${kind}_added`)} />
        ) : (
          <RetryBlock message="something_went_wrong" onRetry={() => void cubit.load()} />
        )}
      </View>
    );
  }
  return (
    <ScrollPage>
      <List
        items={items}
        keyOf={({ id }) => id}
        renderItem={(item) => renderItem(item, () => void remove(item.id))}
        separator={<Divider />}
      />
    </ScrollPage>
  );
}

const styles = StyleSheet.create({ centre: { flex: 1, justifyContent: "center" } });
