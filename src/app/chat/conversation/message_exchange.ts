import { BehaviorSubject, Subject, timer } from "rxjs";
import { once, UndecidedFailure } from "@/core/containers/once";
import type { Asset } from "@/core/data/media/asset";
import type { ConversationMessages } from "@/core/data/models/conversation";
import { Message } from "@/core/data/models/message";
import { MessageType } from "@/core/data/models/message_type";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Cubit } from "@/packages/bloc/cubit";
import { FormatException } from "@/packages/record/format_exception";
import { ApiException, failureOf } from "@/packages/zarnel_api/api_exception";
import { hasInternetConnection } from "@/platform/connectivity";

/** One of the user's own messages, from the tap on "send" until the server's copy of it is seen. */
interface Letter {
  readonly localId: number;
  /** Posts it, unless the server turns out to have it already. */
  readonly send: () => Promise<void>;
  /** When the newest message was sent that was known at the first try: the server's copy isn't older. */
  after?: Date;
  /** The server may have it or get it yet, whatever became of the answer. */
  mayArrive: boolean;
  /** Whoever asks the server from then on and doesn't find it knows that it won't arrive any more. */
  settledAt: number;
  isDelivered: boolean;
}

/** So long after a failure a slow server may still take a message. */
const patienceMs = 20_000;

/** The newest messages, or those since the last answer. */
export interface News {
  readonly page: ConversationMessages;
  readonly isNewest: boolean;
  /** The user's own messages that aren't among them yet. */
  readonly unsent: readonly Message[];
}

export interface Writer {
  readonly id: string;
  readonly isSignedIn: () => boolean;
  /** Tells what went wrong, wherever in the app the person is by then: a key or a text. */
  readonly tell: (failure: string) => void;
}

/**
 * Sends the user's own messages of one conversation, one after the other, and shows them meanwhile,
 * the newest first. What didn't arrive stays, to be sent again.
 */
export class MessageExchange extends Cubit<readonly Message[]> {
  /** Whatever is new in the conversation comes in here, whoever asked for it. */
  readonly news = new Subject<News>();
  /** What is being written. Every page that shows the conversation has it in its field. */
  readonly draft = new BehaviorSubject("");

  private readonly letters = new Map<number, Letter>();
  private lastSent: Promise<void> = Promise.resolve();
  /** These came from the server before: none of them can be the copy of a message that is sent now. */
  private readonly known: Set<string | undefined>;
  /** When the newest of them was sent, by the server's clock. */
  private newest: Date | undefined;

  constructor(
    private readonly conversationId: string,
    private readonly writer: Writer,
    lastMessage: Message | undefined,
  ) {
    super([]);
    this.known = new Set([lastMessage?.id]);
    this.newest = lastMessage?.createdAt;
  }

  /** The messages wait on while the country or the language changes, and go out by the new site. */
  private get repository(): Repository {
    return locate("repository");
  }

  sendText(text: string): void {
    this.put(Message.fake(MessageType.text, text, new Date()), () =>
      this.repository.postMessageToConversation(this.conversationId, text),
    );
  }

  sendImage(asset: Asset): void {
    const message = Message.fake(MessageType.image, undefined, new Date(), { fakeImage: asset });
    this.put(message, async () => {
      try {
        await this.repository.postImageToConversation(this.conversationId, asset, asset.name);
      } catch (error) {
        const isAboutPicture = ![ApiException, FormatException].some(
          (kind) => error instanceof kind,
        );
        if (!isAboutPicture) throw error;
        this.reportError(new Error("No picture can be made of the file", { cause: error }));
        this.discard(message);
        this.writer.tell("invalid_image");
      }
    });
  }

  sendAgain({ localId }: Message): void {
    if (!this.state.some((message) => message.localId === localId && message.isUnsent)) return;
    this.mark(localId, false);
    this.queue(localId);
  }

  discard({ localId }: Pick<Message, "localId">): void {
    this.letters.delete(localId);
    void this.state.find((message) => message.localId === localId)?.fakeImage?.delete();
    this.emit(this.state.filter((message) => message.localId !== localId));
  }

  /**
   * Asks for the messages after `maxTimestamp`, or for the newest. The server's copies of what was
   * shown here come with its number, and take its place.
   */
  async fetch(maxTimestamp?: number): Promise<ConversationMessages> {
    const askedAt = performance.now();
    const delivered = [...this.letters].filter(([, { isDelivered }]) => isDelivered);
    const answer = await this.repository.getConversationMessages(this.conversationId, {
      maxTimestamp,
    });
    const page = answer.copyWith({ messages: answer.messages.map((each) => this.recognise(each)) });
    // A message that isn't among them by now was changed by the server.
    for (const [localId] of delivered) this.letters.delete(localId);
    if (maxTimestamp === undefined) this.settle(askedAt);
    const unsent = this.state.filter((message) => this.letters.has(message.localId));
    const arrived = this.state.filter((message) => !unsent.includes(message));
    this.news.next({ page, isNewest: maxTimestamp === undefined, unsent });
    this.emit(unsent);
    for (const { fakeImage } of arrived) void fakeImage?.delete();
    return page;
  }

  private put(message: Message, post: () => Promise<unknown>): void {
    const { localId } = message;
    const letter: Letter = {
      localId,
      mayArrive: false,
      settledAt: Number.POSITIVE_INFINITY,
      isDelivered: false,
      send: once(
        async () => {
          const isOffline = await hasNoConnection();
          this.expectWriter();
          const { mayArrive } = letter;
          letter.after ??= this.newest;
          letter.mayArrive = true;
          letter.settledAt = Number.POSITIVE_INFINITY;
          try {
            await post();
            letter.isDelivered = true;
          } catch (error) {
            if (isOffline) letter.mayArrive = mayArrive;
            letter.settledAt = performance.now() + patienceMs;
            throw error;
          }
        },
        async () => (await this.hasArrived(letter)) && { answer: undefined },
      ),
    };
    this.letters.set(localId, letter);
    this.emit([message, ...this.state]);
    this.queue(localId);
  }

  private queue(localId: number): void {
    this.lastSent = this.lastSent.then(() => this.send(localId));
  }

  private async send(localId: number): Promise<void> {
    const letter = this.letters.get(localId);
    if (!letter) return;
    const { mayArrive } = letter;
    try {
      await letter.send();
      // The next message needn't wait for the copy of this one. What the server hands out counts as
      // read: unless somebody reads it, it can wait.
      if (this.news.observed) this.fetch().catch((error) => this.reportError(error));
      else this.tellInbox();
    } catch (error) {
      this.reportError(error);
      if (this.isClosed || !this.letters.has(localId)) return;
      // What was refused won't arrive, but an earlier try may.
      if (error instanceof ApiException && error.isRefusal) letter.mayArrive = mayArrive;
      this.mark(localId, true);
      this.writer.tell(await this.reasonOf(error));
      if (letter.mayArrive) this.follow(timer(patienceMs), () => this.lookAgain(letter));
    }
  }

  private async reasonOf(error: unknown): Promise<string> {
    if (!this.writer.isSignedIn()) return "session_ended";
    return (await hasNoConnection()) ? "no_network_error" : failureOf(error).getError;
  }

  /** Fails while there is no telling. */
  private async hasArrived(letter: Letter): Promise<boolean> {
    this.expectWriter();
    if (this.news.observed) {
      await this.fetch();
      return !this.letters.has(letter.localId);
    }
    // Nobody is there to read what the server would hand out as read. The last message alone doesn't count.
    const askedAt = performance.now();
    const { lastMessage } = await this.repository.getConversation(this.conversationId);
    if (!lastMessage) return false;
    if (this.known.has(lastMessage.id)) {
      this.settle(askedAt);
      return false;
    }
    const [original, ...others] = this.originalsOf(lastMessage);
    if (original?.localId !== letter.localId || others.length > 0) throw new UndecidedFailure();
    letter.isDelivered = true;
    return true;
  }

  /** By now a message of unknown outcome has arrived, or won't any more. */
  private async lookAgain(letter: Letter): Promise<void> {
    if (!letter.mayArrive || !this.letters.has(letter.localId)) return;
    try {
      if (!(await this.hasArrived(letter))) return;
      this.mark(letter.localId, false);
      if (!this.news.observed) this.tellInbox();
    } catch (error) {
      this.reportError(error);
    }
  }

  /** The conversation's page may be closed by now, and has told all that it knew. */
  private tellInbox(): void {
    const { conversationId } = this;
    this.repository.conversationUpdates.publish({ conversationId, hasLeft: false });
  }

  /** What wasn't found although it was looked for so late can't be the one that arrives next. */
  private settle(askedAt: number): void {
    for (const letter of this.letters.values()) {
      if (askedAt >= letter.settledAt) letter.mayArrive = false;
    }
  }

  /** Nobody else may send what the writer wrote, nor look whether it arrived. */
  private expectWriter(): void {
    if (this.isClosed || !this.writer.isSignedIn()) throw new Error("The writer is signed out");
  }

  /** Gives what is shown here and may have come back as this message of the server, the newest first. */
  private originalsOf({ id, type, body, sender, createdAt }: Message): readonly Message[] {
    if (sender?.id !== this.writer.id || this.known.has(id)) return [];
    return this.state.filter((shown) => {
      const { mayArrive = false, after } = this.letters.get(shown.localId) ?? {};
      const isOlder = after !== undefined && createdAt < after;
      const isAlike = type === MessageType.image || sameWords(body, shown.body);
      return mayArrive && !isOlder && shown.type === type && isAlike;
    });
  }

  private recognise(message: Message): Message {
    const { id, createdAt } = message;
    const alike = this.originalsOf(message);
    const shown = alike.findLast(({ isUnsent }) => !isUnsent) ?? alike.at(-1);
    this.known.add(id);
    if (!this.newest || createdAt > this.newest) this.newest = createdAt;
    if (!shown) return message;
    this.letters.delete(shown.localId);
    return message.copyWith({ localId: shown.localId });
  }

  private mark(localId: number, isUnsent: boolean): void {
    const marked = (message: Message) =>
      message.localId === localId ? message.copyWith({ isUnsent }) : message;
    this.emit(this.state.map(marked));
  }
}

const hasNoConnection = async () => (await hasInternetConnection()) === false;

/** Servers trim what they keep. */
const sameWords = (a: unknown, b: unknown) => String(a).trim() === String(b).trim();
