import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { DateTimeHelper } from "@/app/common/date_time_helper";
import { t } from "@/app/common/t";
import { UserCircleAvatar } from "@/app/people/user_circle_avatar";
import { AppRouter } from "@/app/routing/app_router";
import type { Message } from "@/core/data/models/message";
import type { UserDetails } from "@/core/data/models/user";
import { locate } from "@/core/locator";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { useParticipants } from "../participants";
import { UnsentMessage } from "./unsent_message";

interface UserResponseProps {
  message: Message;
  children: ReactNode;
}

/** The user's own messages stand at the end of the row, the other person's at its start. */
export function UserResponse({ message, children }: UserResponseProps) {
  const { user, otherSubscriber } = useParticipants();
  const isMine = message.isUser(user.id);
  return (
    <View style={styles.row}>
      {!isMine && <Avatar user={otherSubscriber} />}
      <View style={[styles.column, isMine && styles.mine]}>
        <View style={[styles.bubble, isMine && styles.ownBubble]}>{children}</View>
        {message.isUnsent ? (
          <UnsentMessage message={message} />
        ) : (
          <MessageInfo createdAt={message.createdAt} isSeen={isMine && isSeen(message, user.id)} />
        )}
      </View>
    </View>
  );
}

function Avatar({ user }: { user: UserDetails | undefined }) {
  return (
    <Tappable
      role="link"
      label={user?.name}
      onPress={user && (() => AppRouter.goToSearchPageWithSeller(user))}
      style={styles.avatar}
    >
      <UserCircleAvatar
        avatar={user?.avatar}
        radius={20}
        isSuperSeller={user?.superSeller ?? false}
        hasBadge
      />
    </Tappable>
  );
}

interface MessageInfoProps {
  createdAt: Date;
  isSeen: boolean;
}

function MessageInfo({ createdAt, isSeen }: MessageInfoProps) {
  return (
    <View style={styles.info}>
      <ZText type="labelSmall">
        {DateTimeHelper.format(createdAt, locate("environment").locale)}
      </ZText>
      {isSeen && (
        <ZIcon icon={icons.checkThin} size={10} color={primary.main} label={t("message_seen")} />
      )}
    </View>
  );
}

const isSeen = ({ notifications }: Message, userId: string) =>
  notifications.find((receipt) => receipt.userId !== userId)?.isSeen ?? false;

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: 10 },
  avatar: { alignSelf: "flex-start", borderRadius: 20 },
  column: { flex: 1, alignItems: "flex-start", gap: 4 },
  mine: { alignItems: "flex-end" },
  bubble: {
    maxWidth: "92%",
    padding: 16,
    borderWidth: 1,
    borderColor: colors.divider,
    borderRadius: 6,
  },
  ownBubble: { maxWidth: "84%", backgroundColor: colors.white },
  info: { flexDirection: "row", alignItems: "center", gap: 6 },
});
