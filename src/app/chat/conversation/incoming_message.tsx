import { useState } from "react";
import { MessageType } from "@/core/data/models/message_type";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import { language } from "@/packages/localization/localization";
import { UnseenNews } from "@/packages/zarnel_ui/unseen_news";
import { previewOf } from "../message_preview";
import { ConversationBloc } from "./conversation_bloc";
import type { ConversationState } from "./conversation_state";

/**
 * Screen readers say what the other person says meanwhile. The list itself would have them read old messages,
 * too.
 */
export function IncomingMessage() {
  const [heard, setHeard] = useState("");
  useBlocListener(ConversationBloc, (previous, next) => {
    const message = newest(next);
    const isNew = previous.received.length > 0 && message?.id !== newest(previous)?.id;
    if (!message || !isNew || message.isUser(next.user.id)) return;
    const conversation = next.conversation.copyWith({ lastMessage: message });
    const { label, text } = previewOf(conversation, message, language()) ?? {};
    const news = [`${next.otherSubscriber?.name}:`, label, text].filter(Boolean).join(" ");
    // The same words are read out again only if something about them differs.
    setHeard((before) => (before === news ? `${news}\u00A0` : news));
  });
  return <UnseenNews text={heard} />;
}

const newest = ({ received }: ConversationState) =>
  received.find(({ type }) => type !== MessageType.annotation);
