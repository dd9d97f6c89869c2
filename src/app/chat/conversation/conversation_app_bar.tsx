import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { confirm } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { AppRouter, push } from "@/app/routing/app_router";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import type { Target } from "@/packages/zarnel_ui/showcases/show_once";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, primary } from "@/packages/zarnel_ui/tokens/colors";
import { usePageTitle } from "@/packages/zarnel_ui/use_page_title";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { showChatUserInfo } from "./chat_user_info_modal";
import { ConversationBloc } from "./conversation_bloc";
import { BlockUser, LeaveConversation, UnBlockUser, UnreadMessage } from "./conversation_event";

interface ConversationAppBarProps {
  /** Gets the button that tells about the other person. */
  userInfo: Target;
  bottom: ReactNode;
}

/** Leads to what can be done about the conversation. */
export function ConversationAppBar({ userInfo, bottom }: ConversationAppBarProps) {
  const bloc = useBloc(ConversationBloc);
  const user = useBlocState(ConversationBloc, (state) => state.otherSubscriber);
  usePageTitle(user?.name);

  const leave = () =>
    confirm(
      {
        title: t("leave_conversation"),
        content: t("leave_conversation_confirmation"),
        confirmLabel: t("accept"),
        cancelLabel: t("cancel"),
      },
      () => bloc.add(new LeaveConversation()),
    );
  const showUser = () =>
    showChatUserInfo({
      onMarkAsUnread: () => bloc.add(new UnreadMessage()),
      onExitConversation: leave,
      onReport: () => push("/report_conversation", { conversationId: bloc.state.conversation.id }),
      onBlock: () => bloc.add(new BlockUser()),
      onUnblock: () => bloc.add(new UnBlockUser()),
    });

  return (
    <ZAppBar
      backgroundColor={colors.white}
      backIconColor={primary.main}
      statusBarIcons="dark"
      title={
        user && (
          <Tappable
            role="link"
            onPress={() => AppRouter.goToSearchPageWithSeller(user)}
            style={styles.name}
          >
            <ZText
              role="heading"
              aria-level={1}
              type="titleMedium"
              numberOfLines={2}
              style={styles.title}
            >
              {user.name}
            </ZText>
          </Tappable>
        )
      }
      actions={
        <View ref={userInfo} collapsable={false}>
          <IconButton
            icon={icons.info}
            label={t("user_info")}
            size={18}
            color={primary.main}
            onPress={showUser}
          />
        </View>
      }
      bottom={bottom}
    />
  );
}

const styles = StyleSheet.create({
  name: { minHeight: 44, justifyContent: "center", paddingHorizontal: 8, borderRadius: 4 },
  title: { textAlign: "center" },
});
