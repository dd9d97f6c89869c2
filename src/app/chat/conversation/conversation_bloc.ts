import { filter, type Observable, type Subscription, skip } from "rxjs";
import type { DiscountCampaign } from "@/core/data/models/app_configuration";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import type { Conversation } from "@/core/data/models/conversation";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import type { Pusher } from "@/core/realtime/pusher";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import type { TypeOf } from "@/packages/bloc/scope";
import { droppable, lastWaits } from "@/packages/bloc/transformers";
import { failureOf } from "@/packages/zarnel_api/api_exception";
import { connectivity } from "@/platform/connectivity";
import { type LifecycleState, lifecycle } from "@/platform/lifecycle";
import {
  BindToPusherEvents,
  BlockUser,
  ConversationCovered,
  type ConversationEvent,
  ConversationInitialized,
  ConversationTerminatedByOtherUser,
  DiscardUnsent,
  FetchNewMessages,
  FetchPastMessages,
  LeaveConversation,
  OfferAnswered,
  SendAgain,
  SubmitCameraImage,
  SubmitImage,
  SubmitMessage,
  UnBlockUser,
  UnbindFromPusherEvents,
  UnreadMessage,
  UpdateState,
} from "./conversation_event";
import { ConversationState } from "./conversation_state";
import type { MessageExchange, News } from "./message_exchange";
import { isAboutDeal, withNews, withPast } from "./messages";

type Chat = Pick<
  Repository,
  | "getConversation"
  | "getConversationMessages"
  | "blockUser"
  | "unblockUser"
  | "leaveConversation"
  | "unreadConversation"
  | "conversationUpdates"
>;

interface Surroundings {
  readonly repository?: Chat;
  readonly pusher?: Pusher;
  readonly online?: Observable<boolean>;
  readonly appLifecycle?: Observable<LifecycleState>;
}

/** One open conversation: what was said, as far as it was loaded, and all that can be done about it. */
export class ConversationBloc extends Bloc<ConversationEvent, ConversationState> {
  private readonly repository: Chat;
  private readonly pusher: Pusher;
  private isCovered = false;
  private isPaused = false;
  private hasLeft = false;
  /** The exchange asks for news only while somebody takes them. */
  private news?: Subscription;

  constructor(
    conversation: Conversation,
    user: AuthenticatedUser,
    readonly exchange: MessageExchange,
    private readonly discountCampaigns: readonly DiscountCampaign[] = [],
    {
      repository = locate("repository"),
      pusher = locate("pusher"),
      online = connectivity,
      appLifecycle = lifecycle,
    }: Surroundings = {},
  ) {
    super(new ConversationState(conversation, user).copyWith({ unsent: exchange.state }));
    this.repository = repository;
    this.pusher = pusher;

    this.on(UpdateState, ({ change }, emit) => emit(change(this.state)));
    this.on(ConversationInitialized, (_, emit) => this.initialise(emit));
    this.on(FetchNewMessages, ({ silent }, emit) => this.fetchNew(silent, emit), lastWaits);
    this.on(FetchPastMessages, (_, emit) => this.fetchPast(emit));
    this.on(SubmitMessage, ({ message }, emit) => this.submit(message, emit));
    this.on(SubmitImage, ({ asset }) => exchange.sendImage(asset));
    this.on(SubmitCameraImage, ({ asset }) => exchange.sendImage(asset));
    this.on(SendAgain, ({ message }) => exchange.sendAgain(message));
    this.on(DiscardUnsent, ({ message }) => exchange.discard(message));
    this.on(OfferAnswered, ({ offerId }, emit) => this.closeOffer(offerId, emit));
    this.on(ConversationTerminatedByOtherUser, (_, emit) =>
      emit(this.state.copyWith({ isTerminated: true })),
    );
    this.on(ConversationCovered, ({ isCovered }) => {
      this.isCovered = isCovered;
      this.turn();
    });
    this.on(BindToPusherEvents, (_, emit) => this.bind(emit));
    this.on(UnbindFromPusherEvents, (_, emit) => this.unbind(emit));

    const other = () => this.state.otherSubscriber?.id ?? "";
    this.onAction(
      BlockUser,
      () => repository.blockUser(other()).then(() => this.reloadDetails()),
      (state) => withBlocked(state, true),
    );
    this.onAction(
      UnBlockUser,
      () => repository.unblockUser(other()).then(() => this.reloadDetails()),
      (state) => withBlocked(state, false),
    );
    this.onAction(
      LeaveConversation,
      async () => {
        await repository.leaveConversation(conversation.id);
        this.hasLeft = true;
      },
      (state) => state.copyWith({ hasLeft: true }),
    );
    this.onAction(
      UnreadMessage,
      () => repository.unreadConversation(conversation.id),
      (state) => state.copyWith({ goToConversations: true }),
    );

    this.follow(exchange.stream, (unsent) =>
      this.add(new UpdateState((state) => state.copyWith({ unsent }))),
    );
    this.follow(appLifecycle.pipe(filter((state) => state !== "inactive")), (state) => {
      this.isPaused = state === "paused";
      this.turn();
    });
    this.follow(online.pipe(skip(1), filter(Boolean)), () =>
      this.add(new ConversationInitialized()),
    );
    this.add(new ConversationInitialized());
  }

  override close(): void {
    const { conversationChannel } = this.state;
    if (conversationChannel) this.pusher.unsubscribe(conversationChannel.name, this);
    this.lookAway();
    super.close();
    this.tellInbox();
  }

  private tellInbox(): void {
    const { hasLeft, state } = this;
    this.repository.conversationUpdates.publish({ conversationId: state.conversation.id, hasLeft });
  }

  /**
   * The user looks at something else. What the server hands out counts as read, so no messages are asked
   * for meanwhile.
   */
  private get isElsewhere(): boolean {
    return this.isCovered || this.isPaused || this.isClosed;
  }

  private turn(): void {
    this.add(this.isElsewhere ? new UnbindFromPusherEvents() : new ConversationInitialized());
  }

  /** Handles what the user does to the conversation as a whole, one such thing at a time. */
  private onAction(
    type: TypeOf<ConversationEvent>,
    request: () => Promise<unknown>,
    done = (state: ConversationState) => state,
  ): void {
    const act = async (emit: Emit<ConversationState>) => {
      emit(this.state.copyWith({ isLoadingFuture: true }));
      try {
        await request();
        if (this.isClosed) this.tellInbox();
        emit(this.state.copyWith({ isLoadingFuture: false }));
        emit(done(this.state));
      } catch (error) {
        this.reportError(error);
        emit(this.state.copyWith({ isLoadingFuture: false, error: failureOf(error) }));
      }
    };
    this.on(type, (_, emit) => act(emit), droppable);
  }

  private async initialise(emit: Emit<ConversationState>): Promise<void> {
    if (this.isElsewhere) return;
    this.news ??= this.exchange.news.subscribe((news) => this.receive(news));
    const { isInitialised, futureFailure } = this.state;
    if (!isInitialised || futureFailure) emit(this.state.copyWith({ isLoadingFuture: true }));
    await this.load(emit, [this.loadDetails(), this.exchange.fetch()]);
  }

  private async fetchNew(silent: boolean, emit: Emit<ConversationState>): Promise<void> {
    if (this.isElsewhere) return;
    if (!silent) emit(this.state.copyWith({ isLoadingFuture: true }));
    await this.load(emit, [this.loadNewer()]);
  }

  private async load(emit: Emit<ConversationState>, requests: Promise<unknown>[]): Promise<void> {
    try {
      await Promise.all(requests);
      const { isInitialised, futureFailure } = this.state;
      emit(
        this.state.copyWith({
          isLoadingFuture: false,
          futureFailure: isInitialised ? undefined : futureFailure,
        }),
      );
    } catch (error) {
      this.reportError(error);
      emit(this.state.copyWith({ isLoadingFuture: false, futureFailure: failureOf(error) }));
    }
  }

  private async loadDetails(): Promise<void> {
    const conversation = await this.repository.getConversation(this.state.conversation.id);
    const { isTerminated } = conversation;
    this.add(new UpdateState((state) => state.copyWith({ conversation, isTerminated })));
    this.add(new BindToPusherEvents());
  }

  /** Without an answer the page goes on with what it knew. */
  private reloadDetails(): Promise<void> {
    return this.loadDetails().catch((error) => this.reportError(error));
  }

  private async loadNewer(): Promise<void> {
    const { maxTimestamp } = this.state;
    const { hasMoreMessages, messages } = await this.exchange.fetch(maxTimestamp);
    const isPartial = maxTimestamp !== undefined && hasMoreMessages && messages.length > 0;
    if (isPartial && !this.isElsewhere) await this.loadNewer();
  }

  private receive(news: News): void {
    const { received, futureFailure, isLoadingFuture } = this.state;
    const held = new Set(received.map(({ id }) => id));
    const isNewDeal = news.page.messages.some((each) => !held.has(each.id) && isAboutDeal(each));
    this.add(new UpdateState((state) => withNews(state, news, this.discountCampaigns)));
    // A new deal changes what can be done here, and what older offers say.
    if (isNewDeal && received.length > 0) this.add(new ConversationInitialized());
    if (futureFailure && !isLoadingFuture) void this.recover();
  }

  /** The messages have come after all. A failed load may have left out the details, too. */
  private async recover(): Promise<void> {
    try {
      if (!this.state.isInitialised) await this.loadDetails();
      this.add(new UpdateState((state) => state.copyWith({ futureFailure: undefined })));
    } catch (error) {
      this.reportError(error);
    }
  }

  private async fetchPast(emit: Emit<ConversationState>): Promise<void> {
    const { conversation, minId, hasReachedMax, isLoadingPast } = this.state;
    if (hasReachedMax || isLoadingPast || minId === undefined) return;
    emit(this.state.copyWith({ isLoadingPast: true }));
    try {
      const page = await this.repository.getConversationMessages(conversation.id, { minId });
      emit(withPast(this.state, page, minId, this.discountCampaigns));
    } catch (error) {
      this.reportError(error);
      emit(this.state.copyWith({ isLoadingPast: false, hasPastFailed: true }));
    }
  }

  private submit(message: string, emit: Emit<ConversationState>): void {
    if (message === "#confetti") {
      emit(this.state.copyWith({ playConfetti: true }));
      emit(this.state.copyWith({ playConfetti: false }));
    } else this.exchange.sendText(message);
  }

  private closeOffer(offerId: string, emit: Emit<ConversationState>): void {
    const closedOffers = new Set([...this.state.closedOffers, offerId]);
    emit(this.state.copyWith({ closedOffers }));
    this.add(new FetchNewMessages(false));
  }

  private bind(emit: Emit<ConversationState>): void {
    const { conversationChannel, channelInformation } = this.state;
    if (conversationChannel || !channelInformation || this.isElsewhere) return;
    const channel = this.pusher.subscribe(channelInformation.channel, this);
    const fetchNew = () => this.add(new FetchNewMessages(true));
    // Before the channel was open, or while the connection was down, something may have been said, or the other person
    // have left.
    channel.bind("pusher:subscription_succeeded", () => {
      fetchNew();
      this.reloadDetails();
    });
    channel.bind("notify-conversation", fetchNew);
    channel.bind("terminate-conversation", () => this.add(new ConversationTerminatedByOtherUser()));
    emit(this.state.copyWith({ conversationChannel: channel }));
  }

  private lookAway(): void {
    this.news?.unsubscribe();
    this.news = undefined;
  }

  private unbind(emit: Emit<ConversationState>): void {
    this.lookAway();
    const { conversationChannel } = this.state;
    if (conversationChannel) this.pusher.unsubscribe(conversationChannel.name, this);
    emit(this.state.copyWith({ conversationChannel: undefined }));
  }
}

function withBlocked(state: ConversationState, isBlocked: boolean): ConversationState {
  const { conversation, otherSubscriber } = state;
  const otherSubscribers = conversation.otherSubscribers.map((person) =>
    person === otherSubscriber ? person.copyWith({ isBlocked }) : person,
  );
  return state.copyWith({ conversation: conversation.copyWith({ otherSubscribers }) });
}
