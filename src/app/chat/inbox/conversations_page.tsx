import { StyleSheet, View } from "react-native";
import { exploreAction } from "@/app/common/explore_action";
import { t } from "@/app/common/t";
import { FloatingNavigationMenu } from "@/app/menu/navigation_menu/floating_navigation_menu";
import { RoomForMenu } from "@/app/menu/navigation_menu/room_for_menu";
import { AppRouter } from "@/app/routing/app_router";
import { PusherBloc } from "@/app/session/pusher_bloc";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { NoResultsContainer } from "@/packages/zarnel_ui/feedback/no_results_container";
import { RetryOnError } from "@/packages/zarnel_ui/feedback/retry_on_error";
import { PaginatedListview } from "@/packages/zarnel_ui/lists/paginated_listview";
import { LoadingLine } from "@/packages/zarnel_ui/loading_line";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ConversationTile } from "./conversation_tile";
import {
  ConversationsBloc,
  ConversationsError,
  ConversationsLoaded,
  FetchConversations,
  FetchNews,
  ReFetchConversations,
} from "./conversations_bloc";

export function ConversationsPage() {
  return (
    <Provide all={[provide(ConversationsBloc, () => new ConversationsBloc())]}>
      <View style={styles.page}>
        <ZAppBar title={t("messages")} />
        <Conversations />
        <FloatingNavigationMenu />
      </View>
    </Provide>
  );
}

function Conversations() {
  const bloc = useBloc(ConversationsBloc);
  const state = useBlocState(ConversationsBloc);

  useBlocListener(PusherBloc, (previous, next) => {
    if (!next.user) return; // The session has ended: there is no news, and nobody to ask for it.
    const isNews =
      next.notices !== previous.notices ||
      next.unreadConversations !== previous.unreadConversations;
    if (isNews) bloc.add(new FetchNews());
  });

  if (state instanceof ConversationsError) {
    const retry = () => bloc.add(new FetchConversations());
    return <RetryOnError message={state.exception.message} onRetry={retry} />;
  }
  if (!(state instanceof ConversationsLoaded)) return <CentredSpinner />;
  return <LoadedConversations state={state} />;
}

function LoadedConversations({ state }: { state: ConversationsLoaded }) {
  const bloc = useBloc(ConversationsBloc);
  const { conversations, hasReachedMax, isRefreshing, error } = state;

  useBlocListener(ConversationsBloc, (previous, next) => {
    if (!(next instanceof ConversationsLoaded) || !next.error) return;
    const isNew = !(previous instanceof ConversationsLoaded) || previous.error !== next.error;
    if (isNew) ZarnelSnackbar.error(t(next.error.message));
  });

  if (conversations.length === 0) return <NoConversations />;
  return (
    <>
      {isRefreshing && <LoadingLine />}
      <PaginatedListview
        items={conversations}
        keyOf={({ id }) => id}
        renderItem={(conversation) => (
          <ConversationTile
            conversation={conversation}
            onPress={() => AppRouter.goToConversation(conversation)}
          />
        )}
        hasReachedMax={hasReachedMax}
        hasError={error !== undefined}
        onLoadMore={() => bloc.add(new FetchConversations())}
        onRefresh={async () => bloc.add(new ReFetchConversations())}
        style={styles.list}
      >
        <RoomForMenu />
      </PaginatedListview>
    </>
  );
}

function NoConversations() {
  return (
    <View style={styles.empty}>
      <NoResultsContainer text={t("no_messages")} action={exploreAction(t("explore_post_ads"))} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  list: { flex: 1 },
  empty: { flex: 1, justifyContent: "center" },
});
