import type { Message } from "@/core/data/models/message";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ConversationBloc } from "./conversation_bloc";
import type { ConversationState } from "./conversation_state";

const participantsOf = ({ user, otherSubscriber }: ConversationState) => ({
  user,
  otherSubscriber,
});

/** The other person may be gone. */
export const useParticipants = () => useBlocState(ConversationBloc, participantsOf);

export function useSenderName(message: Message): string {
  const { user, otherSubscriber } = useParticipants();
  return (message.isUser(user.id) ? user.name : otherSubscriber?.name) ?? "";
}
