import type { Message } from "@/core/data/models/message";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ConversationBloc } from "./conversation_bloc";
import type { ConversationState } from "./conversation_state";

const participantsOf = ({ user, otherSubscriber }: ConversationState) => ({
  user,
  otherSubscriber,
});

/** The signed-in person and the other one, who may be gone. */
export const useParticipants = () => useBlocState(ConversationBloc, participantsOf);

/** Who a message tells about. */
export function useSenderName(message: Message): string {
  const { user, otherSubscriber } = useParticipants();
  return (message.isUser(user.id) ? user.name : otherSubscriber?.name) ?? "";
}
