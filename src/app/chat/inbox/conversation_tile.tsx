import { StyleSheet, View } from "react-native";
import { DateTimeHelper } from "@/app/common/date_time_helper";
import { t } from "@/app/common/t";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Conversation } from "@/core/data/models/conversation";
import type { Message } from "@/core/data/models/message";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { language } from "@/packages/localization/localization";
import { hasLargeTexts } from "@/packages/zarnel_ui/screen_size";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { wrappingRow } from "@/packages/zarnel_ui/wrapping_row";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { previewOf } from "../message_preview";
import { ItemWithUserAvatar } from "./item_with_user_avatar";
import { ItemsPreviewList } from "./items_preview_list";

interface Props {
  conversation: Conversation;
  onPress: () => void;
}

export function ConversationTile({ conversation, onPress }: Props) {
  const { isRead, otherSubscribers, itemBundle, lastMessage } = conversation;
  const [other] = otherSubscribers;
  return (
    <Tappable onPress={onPress} style={[styles.tile, !isRead && styles.unread]}>
      <ItemWithUserAvatar avatar={other?.avatar} isSuperSeller={other?.superSeller ?? false} />
      <View style={styles.texts}>
        <View style={styles.head}>
          <ZText
            type="labelLarge"
            numberOfLines={1}
            style={[styles.name, hasLargeTexts() && styles.alone]}
          >
            {other?.name}
          </ZText>
          {lastMessage && (
            <ZText type="labelMedium" style={weights[isRead ? "read" : "unread"]}>
              {DateTimeHelper.timeAgo(lastMessage.createdAt)}
            </ZText>
          )}
        </View>
        <View style={styles.row}>
          {lastMessage && <LastMessage conversation={conversation} message={lastMessage} />}
          {!isRead && (
            <View style={styles.bubble}>
              <ZText type="labelMedium" style={styles.bubbleText}>
                1+
              </ZText>
            </View>
          )}
        </View>
        <ItemsPreviewList urls={[itemBundle.image]} />
      </View>
    </Tappable>
  );
}

function LastMessage({ conversation, message }: { conversation: Conversation; message: Message }) {
  const isMine = useBlocState(AuthenticationBloc, ({ user }) => message.isUser(user?.id));
  const preview = previewOf(conversation, message, language());
  const style = weights[conversation.isRead ? "read" : "unread"];
  if (!preview) return <View style={styles.preview} />;
  const prefix = isMine && `${t("you")}: `;
  if (preview.icon === undefined) {
    return (
      <ZText type="bodyMedium" numberOfLines={1} style={[styles.preview, style]}>
        {prefix}
        {preview.text}
      </ZText>
    );
  }
  return (
    <View style={[styles.preview, styles.row]}>
      {prefix && <ZText type="bodyMedium">{prefix}</ZText>}
      <ZIcon icon={preview.icon} size={18} color={preview.color} label={preview.label} />
      <ZText type="bodyMedium" style={style}>
        {preview.text}
      </ZText>
    </View>
  );
}

const weights = StyleSheet.create({
  read: { fontWeight: "400", color: grey.main },
  unread: { fontWeight: "700", color: grey.main },
});

const styles = StyleSheet.create({
  tile: {
    flexDirection: "row",
    gap: 12,
    padding: 16,
    borderBottomWidth: 1,
    borderBottomColor: colors.divider,
  },
  unread: { backgroundColor: colors.blueTint },
  texts: { flex: 1, gap: 4 },
  row: { flexDirection: "row", alignItems: "center", gap: 4 },
  head: { ...wrappingRow.row, columnGap: 4 },
  name: { ...wrappingRow.texts, color: grey.main, fontWeight: "700" },
  alone: { minWidth: "100%" },
  preview: { flex: 1 },
  bubble: {
    borderRadius: 20,
    paddingHorizontal: 8,
    paddingVertical: 2,
    backgroundColor: colors.success,
  },
  bubbleText: { color: colors.white },
});
