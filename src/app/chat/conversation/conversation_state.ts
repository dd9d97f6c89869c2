import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import { type Conversation, ConversationDetails } from "@/core/data/models/conversation";
import type { Message } from "@/core/data/models/message";
import type { PusherChannel } from "@/core/data/models/pusher_channel";
import type { UserDetails } from "@/core/data/models/user";
import type { RealtimeChannel } from "@/core/realtime/pusher";
import { type News, Value } from "@/packages/equality/value";
import type { ApiFailure } from "@/packages/zarnel_api/api_failure";

export class ConversationState extends Value {
  static override readonly toldOnce: News<ConversationState> = [
    "error",
    "playConfetti",
    "goToConversations",
    "hasLeft",
  ];

  /** Newer messages, or the details, are on their way. */
  readonly isLoadingFuture: boolean = true;
  readonly isLoadingPast: boolean = false;
  /** The newest first, as far as they were loaded. */
  readonly received: readonly Message[] = [];
  /** The user's own messages that the server doesn't have yet, the newest first. */
  readonly unsent: readonly Message[] = [];
  /** The app itself says these above the first message. */
  readonly notices: readonly Message[] = [];
  readonly hasReachedMax: boolean = false;
  readonly isTerminated: boolean = false;
  /** Offers that were answered, withdrawn or are over, whatever older messages say about them. */
  readonly closedOffers: ReadonlySet<string> = new Set();
  readonly conversationChannel?: RealtimeChannel;
  readonly maxTimestamp?: number;
  readonly minId?: string;

  /** Why the newest messages or the details couldn't be loaded. */
  readonly futureFailure?: ApiFailure;
  readonly hasPastFailed: boolean = false;

  readonly error?: ApiFailure;
  readonly playConfetti?: boolean;
  readonly goToConversations?: boolean;
  /** The user has left the conversation for good. */
  readonly hasLeft?: boolean;

  constructor(
    /** The inbox's record, until the details are there. */
    readonly conversation: Conversation,
    readonly user: AuthenticatedUser,
  ) {
    super();
  }

  get messages(): readonly Message[] {
    return [...this.unsent, ...this.received, ...this.notices];
  }

  get isInitialised(): boolean {
    return this.details !== undefined;
  }

  get otherSubscriber(): UserDetails | undefined {
    return this.conversation.otherSubscribers.find(({ id }) => id !== this.user.id);
  }

  get isUserAvailable(): boolean | undefined {
    return this.otherSubscriber?.availability?.available;
  }

  get isSeller(): boolean {
    return this.user.id === this.conversation.itemBundle.seller.id;
  }

  get channelInformation(): PusherChannel | undefined {
    return this.details?.channel;
  }

  get activeOrderId(): string | undefined {
    return this.details?.activeOrderId;
  }

  /** The address through which links in messages are opened. */
  get linksGateUrl(): string | undefined {
    return this.details?.externalLinksUrl;
  }

  private get details(): ConversationDetails | undefined {
    return this.conversation instanceof ConversationDetails ? this.conversation : undefined;
  }
}
