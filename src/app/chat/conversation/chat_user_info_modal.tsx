import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { UserCircleAvatar } from "@/app/people/user_circle_avatar";
import { UserRating } from "@/app/people/user_rating";
import { AppRouter, push } from "@/app/routing/app_router";
import type { UserDetails } from "@/core/data/models/user";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { Divider } from "@/packages/zarnel_ui/divider";
import { icons } from "@/packages/zarnel_ui/icons";
import { useCloseOverlay, useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelBottomSheet } from "@/packages/zarnel_ui/overlays/zarnel_bottom_sheet";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { sizeBeside } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ConversationBloc } from "./conversation_bloc";

interface ChatUserInfoModalProps {
  onMarkAsUnread: () => void;
  onExitConversation: () => void;
  /** The sheet stays open below the page that this opens. */
  onReport: () => void;
  onBlock: () => void;
  onUnblock: () => void;
}

/** Tells about the other person of a conversation. */
export const showChatUserInfo = (info: ChatUserInfoModalProps) =>
  showZarnelModalBottomSheet(() => <ChatUserInfoModal {...info} />, { isScrollControlled: true });

/** A conversation whose other person is gone can still be left. */
function ChatUserInfoModal({ onReport, ...actions }: ChatUserInfoModalProps) {
  const close = useCloseOverlay();
  const user = useBlocState(ConversationBloc, (state) => state.otherSubscriber);
  const { title } = useBlocState(ConversationBloc, (state) => state.conversation.itemBundle);
  const after = (act: () => void) => () => {
    close();
    act();
  };
  return (
    <ZarnelBottomSheet title={user ? undefined : title}>
      {user && <Person user={user} />}
      <ActionTile
        icon={icons.markUnread}
        title={t("mark_as_unread")}
        onTap={after(actions.onMarkAsUnread)}
      />
      <ActionTile
        icon={icons.leave}
        title={t("exit_conversation")}
        onTap={after(actions.onExitConversation)}
      />
      <ActionTile icon={icons.flag} title={t("report_conversation")} onTap={onReport} />
      {user?.isBlocked && (
        <ActionTile icon={icons.play} title={t("unblock_user")} onTap={after(actions.onUnblock)} />
      )}
      {user?.isBlocked === false && (
        <ActionTile icon={icons.block} title={t("block_user")} onTap={after(actions.onBlock)} />
      )}
    </ZarnelBottomSheet>
  );
}

function Person({ user }: { user: UserDetails }) {
  const naming = useOverlayTitle();
  const { reviews, responseRate } = user;
  return (
    <>
      <View style={styles.person}>
        <Tappable label={user.name} onPress={() => AppRouter.goToSearchPageWithSeller(user)}>
          <UserCircleAvatar
            avatar={user.avatar}
            radius={40}
            isSuperSeller={user.superSeller}
            hasBadge
          />
        </Tappable>
        <ZText {...naming} type="titleSmall" style={styles.name}>
          {user.name}
        </ZText>
        {reviews && (
          <View style={styles.rating}>
            <UserRating
              averageRating={reviews.rating ?? ""}
              reviewsCount={reviews.count ?? 0}
              onTap={() => push("/user_reviews", { sellerId: user.id })}
            />
          </View>
        )}
        {responseRate !== undefined && (
          <ZText style={styles.centred}>
            {t("percentage_responded", { args: [`${Math.round(responseRate * 100)}%`] })}
          </ZText>
        )}
      </View>
      <Divider />
    </>
  );
}

interface ActionTileProps {
  icon: number;
  title: string;
  onTap: () => void;
}

function ActionTile({ icon, title, onTap }: ActionTileProps) {
  return (
    <Tappable onPress={onTap} style={styles.tile}>
      <ZText type="titleSmall" style={styles.title}>
        {title}
      </ZText>
      <ZIcon icon={icon} size={sizeBeside("headlineSmall")} color={zarnelColorsPalette.darkBlue} />
    </Tappable>
  );
}

const styles = StyleSheet.create({
  person: { alignItems: "center", gap: 8, padding: 16 },
  name: { marginTop: 8, fontWeight: "600", textAlign: "center" },
  rating: { alignSelf: "center" },
  centred: { textAlign: "center" },
  tile: { flexDirection: "row", alignItems: "center", gap: 16, padding: 16 },
  title: { flex: 1 },
});
