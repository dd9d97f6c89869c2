import { useState } from "react";
import { StyleSheet } from "react-native";
import { MessageType } from "@/core/data/models/message_type";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import { language } from "@/packages/localization/localization";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { previewOf } from "../message_preview";
import { ConversationBloc } from "./conversation_bloc";
import type { ConversationState } from "./conversation_state";

/** Lets screen readers say what the other person says meanwhile; the list would read out old messages, too. */
export function IncomingMessage() {
  const [heard, setHeard] = useState("");
  useBlocListener(ConversationBloc, (previous, next) => {
    const message = newest(next);
    const isNew = previous.received.length > 0 && message?.id !== newest(previous)?.id;
    if (!message || !isNew || message.isUser(next.user.id)) return;
    const conversation = next.conversation.copyWith({ lastMessage: message });
    const { label, text } = previewOf(conversation, message, language()) ?? {};
    setHeard([`${next.otherSubscriber?.name}:`, label, text].filter(Boolean).join(" "));
  });
  return (
    <ZText role="status" importantForAccessibility="no" style={styles.unseen}>
      {heard}
    </ZText>
  );
}

const newest = ({ received }: ConversationState) =>
  received.find(({ type }) => type !== MessageType.annotation);

const styles = StyleSheet.create({
  unseen: { position: "absolute", width: 1, height: 1, opacity: 0, overflow: "hidden" },
});
