import { type Page, type PagedList, Paging } from "@/core/containers/paging";
import type { Conversation } from "@/core/data/models/conversation";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Bloc } from "@/packages/bloc/bloc";
import { lastWaits } from "@/packages/bloc/transformers";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class ConversationsEvent extends Value {}
/** The first page or the next one, or another try after a failure. */
export class FetchConversations extends ConversationsEvent {}
/** Begins again with the first page; what is shown stays until it is there. */
export class ReFetchConversations extends ConversationsEvent {}
/** Something was said or read, wherever in the list. Whoever has read on keeps their place. */
export class FetchNews extends ConversationsEvent {}
/** Something was said or read in a conversation. */
export class ReFreshConversation extends ConversationsEvent {
  constructor(readonly id: string) {
    super();
  }
}
export class ConversationTerminated extends ConversationsEvent {
  constructor(readonly id: string) {
    super();
  }
}

export abstract class ConversationsState extends Value {}
export class InitialConversationsState extends ConversationsState {}
export class ConversationsLoading extends ConversationsState {}
export class ConversationsLoaded extends ConversationsState {
  constructor(
    readonly conversations: readonly Conversation[],
    readonly hasReachedMax: boolean,
    readonly isRefreshing: boolean,
    /** Why the last refresh or the next page failed. The conversations stay. */
    readonly error: ApiResponseException | undefined,
  ) {
    super();
  }
}
export class ConversationsError extends ConversationsState {
  constructor(readonly exception: ApiResponseException) {
    super();
  }
}

type Inbox = Pick<Repository, "getConversations" | "getConversation" | "conversationUpdates">;

type InboxPage = Page<Conversation>;

/** Conversations in which nothing was said aren't listed. A page that has no others doesn't end the list. */
async function loadPage(inbox: Inbox, page: number | undefined): Promise<InboxPage> {
  const { conversations: items, paginator } = await inbox.getConversations({ page });
  const isLast = items.length > 0 || !paginator.hasNextPage;
  return isLast ? { items, paginator } : loadPage(inbox, paginator.currentPage + 1);
}

export class ConversationsBloc extends Bloc<ConversationsEvent, ConversationsState> {
  private readonly pages: Paging<InboxPage>;

  constructor(private readonly repository: Inbox = locate("repository")) {
    super(new InitialConversationsState());
    this.pages = new Paging(
      this,
      (page) => loadPage(repository, page),
      (list) => this.emit(stateOf(list)),
    );
    this.on(FetchConversations, () =>
      this.pages.list.hasFirstFailed ? this.pages.catchUp() : this.pages.next(),
    );
    this.on(ReFetchConversations, () => this.pages.refresh(), lastWaits);
    // The first page may have left the server before, but shows without waiting for the news.
    const isFirstThere = new Promise<void>((resolve) => {
      this.follow(this.stream, (state) => state instanceof ConversationsLoaded && resolve());
    });
    this.on(FetchNews, () => isFirstThere.then(() => this.pages.catchUp()), lastWaits);
    this.on(ReFreshConversation, ({ id }) => this.renew(id));
    this.on(ConversationTerminated, ({ id }) => this.pages.remove(id));
    // However a conversation was opened above the inbox: by its tile, a link or a message of the phone.
    this.follow(repository.conversationUpdates, ({ conversationId: id, hasLeft }) =>
      this.add(hasLeft ? new ConversationTerminated(id) : new ReFreshConversation(id)),
    );
    this.add(new FetchConversations());
  }

  /** Without an answer the inbox goes on showing what it knew. */
  private async renew(id: string): Promise<void> {
    // One that has just begun.
    if (!this.pages.list.items.some((each) => each.id === id)) return this.pages.catchUp();
    const newest = await this.repository.getConversation(id).catch(() => undefined);
    if (!newest) return;
    this.pages.update(id, ({ lastMessage }) =>
      newest.lastMessage ? newest : newest.copyWith({ lastMessage }),
    );
  }
}

function stateOf(list: PagedList<InboxPage>): ConversationsState {
  const { items, lastPage, hasReachedMax, isLoadingFirst, error } = list;
  if (lastPage) return new ConversationsLoaded(items, hasReachedMax, isLoadingFirst, error);
  return error ? new ConversationsError(error) : new ConversationsLoading();
}
