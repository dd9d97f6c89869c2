import type { Asset } from "@/core/data/media/asset";
import type { Message } from "@/core/data/models/message";
import { Value } from "@/packages/equality/value";
import type { ConversationState } from "./conversation_state";

export abstract class ConversationEvent extends Value {}
export class ConversationInitialized extends ConversationEvent {}
export class FetchNewMessages extends ConversationEvent {
  constructor(readonly silent: boolean) {
    super();
  }
}
export class FetchPastMessages extends ConversationEvent {}
/** Changes the state as it is when its turn comes. */
export class UpdateState extends ConversationEvent {
  constructor(readonly change: (state: ConversationState) => ConversationState) {
    super();
  }
}
export class BlockUser extends ConversationEvent {}
export class UnBlockUser extends ConversationEvent {}
export class ConversationTerminatedByOtherUser extends ConversationEvent {}
export class LeaveConversation extends ConversationEvent {}
export class UnreadMessage extends ConversationEvent {}
/** The user answered or withdrew an offer; its tile has nothing more to offer, however old it is. */
export class OfferAnswered extends ConversationEvent {
  constructor(readonly offerId: string) {
    super();
  }
}
export class SubmitMessage extends ConversationEvent {
  constructor(readonly message: string) {
    super();
  }
}
export class SubmitImage extends ConversationEvent {
  constructor(readonly asset: Asset) {
    super();
  }
}
export class SubmitCameraImage extends ConversationEvent {
  constructor(readonly asset: Asset) {
    super();
  }
}
/** Sends a message that didn't arrive. */
export class SendAgain extends ConversationEvent {
  constructor(readonly message: Message) {
    super();
  }
}
export class DiscardUnsent extends ConversationEvent {
  constructor(readonly message: Message) {
    super();
  }
}
/** Another page lies on the conversation's, or no longer does. */
export class ConversationCovered extends ConversationEvent {
  constructor(readonly isCovered: boolean) {
    super();
  }
}
export class BindToPusherEvents extends ConversationEvent {}
export class UnbindFromPusherEvents extends ConversationEvent {}
