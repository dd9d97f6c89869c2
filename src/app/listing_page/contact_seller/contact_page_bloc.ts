import { longestLookMs, once, within } from "@/core/containers/once";
import { RequestBloc } from "@/core/containers/request_bloc";
import type { ConversationDetails, Conversations } from "@/core/data/models/conversation";
import type { Message } from "@/core/data/models/message";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { type Conversing, conversationAbout, isAbout } from "./conversation_about";

/** What was written is nobody's business but the seller's: the log tells only the event's name. */
export class SubmitMessage extends Value {
  constructor(
    readonly adId: string,
    readonly text: string,
  ) {
    super();
  }
}

export abstract class ContactPageState extends Value {}
export class InitialContactState extends ContactPageState {}
export class MessageSubmitting extends ContactPageState {}
export class MessageSubmitted extends ContactPageState {
  constructor(
    /** Absent where the marketplace doesn't tell it. */
    readonly conversation: ConversationDetails | undefined,
  ) {
    super();
  }
}
export class MessageSubmissionFailure extends ContactPageState {
  constructor(readonly exception: ApiResponseException) {
    super();
  }
}

type Questions = Conversing & Pick<Repository, "submitMessage" | "getConversation">;

export class ContactPageBloc extends RequestBloc<SubmitMessage, ContactPageState> {
  /** Gives the conversation in which the question stands. */
  private readonly ask = once(
    async ({ adId, text }: SubmitMessage) => {
      await this.before;
      return (await this.repository.submitMessage(adId, text)).conversationId;
    },
    async ({ adId, text }) => {
      const before = (await this.before)?.conversations.find(isAbout([adId]))?.lastMessage;
      const isIt = ({ body, createdAt }: Message) =>
        String(body).trim() === text.trim() && !(before && createdAt <= before.createdAt);
      const conversation = await conversationAbout([adId], isIt, this.repository);
      return conversation && { answer: conversation.id };
    },
  );

  /** The newest conversations as they were. What had been asked by then, the person may well ask again. */
  private readonly before: Promise<Conversations | undefined>;

  constructor(private readonly repository: Questions = locate("repository")) {
    super(new InitialContactState());
    this.before = within(longestLookMs, repository.getConversations()).catch((error) => {
      this.reportError(error);
      return undefined;
    });
    this.sends(SubmitMessage, (event) => this.submit(event), {
      during: () => new MessageSubmitting(),
      done: (conversation) => new MessageSubmitted(conversation),
      failed: (exception) => new MessageSubmissionFailure(exception),
    });
  }

  /** Once the message is sent, nothing that fails later may look as if it weren't. */
  private async submit(event: SubmitMessage): Promise<ConversationDetails | undefined> {
    const conversationId = await this.ask(event);
    if (conversationId === undefined) return undefined;
    return this.repository.getConversation(conversationId).catch((error) => {
      this.reportError(error);
      return undefined;
    });
  }
}
