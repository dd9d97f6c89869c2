import { StyleSheet, View } from "react-native";
import { confirm } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { FloatingNavigationMenu } from "@/app/menu/navigation_menu/floating_navigation_menu";
import { RoomForMenu } from "@/app/menu/navigation_menu/room_for_menu";
import { UserCircleAvatar } from "@/app/people/user_circle_avatar";
import { AppRouter } from "@/app/routing/app_router";
import type { User } from "@/core/data/models/user";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { lookupPlural } from "@/packages/localization/localization";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { NoResultsContainer } from "@/packages/zarnel_ui/feedback/no_results_container";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { icons } from "@/packages/zarnel_ui/icons";
import { List } from "@/packages/zarnel_ui/lists/list";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { TitleWithCount } from "@/packages/zarnel_ui/title_with_count";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import {
  BlockedUsersBloc,
  BlockedUsersLoaded,
  LoadBlockedUsers,
  UnBlockUser,
} from "./blocked_users_bloc";

export function BlockedUsersPage() {
  return (
    <Provide all={[provide(BlockedUsersBloc, () => new BlockedUsersBloc())]}>
      <BlockedUsers />
    </Provide>
  );
}

function BlockedUsers() {
  const bloc = useBloc(BlockedUsersBloc);
  const state = useBlocState(bloc);

  useBlocListener(bloc, (_, next) => {
    if (!(next instanceof BlockedUsersLoaded)) return;
    if (next.error) tellFailure(next.error);
    if (next.unblocked) ZarnelSnackbar.success(t("successful_unblock"), { durationInMs: 2000 });
  });

  const isLoaded = state instanceof BlockedUsersLoaded;
  const isKnown = isLoaded && (state.users.length > 0 || !state.error);
  return (
    <View style={styles.page}>
      <ZAppBar
        title={
          <TitleWithCount
            title={t("blocked_users")}
            count={isKnown ? lookupPlural("count_users", state.users.length) : undefined}
          />
        }
      />
      <FloatingNavigationMenu />
      {isLoaded ? <Users state={state} /> : <CentredSpinner />}
    </View>
  );
}

function Users({ state: { users, error } }: { state: BlockedUsersLoaded }) {
  const bloc = useBloc(BlockedUsersBloc);
  if (users.length === 0) {
    return (
      <View style={styles.empty}>
        {error ? (
          <RetryBlock message={error.message} onRetry={() => bloc.add(new LoadBlockedUsers())} />
        ) : (
          <NoResultsContainer text={t("no_blocked_users")} />
        )}
      </View>
    );
  }
  return (
    <ScrollPage>
      <List items={users} keyOf={({ id }) => id} renderItem={drawUser} />
      <RoomForMenu />
    </ScrollPage>
  );
}

const drawUser = (user: User) => <BlockedUser user={user} />;

function BlockedUser({ user }: { user: User }) {
  const bloc = useBloc(BlockedUsersBloc);
  const { id, name, avatar, superSeller } = user;

  const unblock = () =>
    confirm(
      {
        title: t("unblock_user_dialog.title", { args: [name] }),
        content: t("unblock_user_dialog.body"),
        confirmLabel: t("unblock_user_dialog.cta.main"),
        cancelLabel: t("unblock_user_dialog.cta.secondary"),
      },
      () => bloc.add(new UnBlockUser(id)),
    );

  return (
    <View style={styles.row}>
      <Tappable
        role="link"
        onPress={() => AppRouter.goToSearchPageWithSeller(user)}
        style={styles.user}
      >
        <UserCircleAvatar avatar={avatar} radius={20} isSuperSeller={superSeller} />
        <ZText type="titleMedium" style={styles.name}>
          {name}
        </ZText>
      </Tappable>
      <IconButton
        icon={icons.block}
        label={`${t("unblock_user_dialog.cta.main")}: ${name}`}
        color={colors.error}
        onPress={unblock}
      />
    </View>
  );
}

const { minHeight, gap } = material.listTile;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  empty: { flex: 1, justifyContent: "center" },
  row: { flexDirection: "row", alignItems: "center", minHeight, paddingRight: 8 },
  user: {
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    gap,
    paddingVertical: 8,
    paddingLeft: 16,
  },
  name: { flex: 1, minWidth: 0 },
});
