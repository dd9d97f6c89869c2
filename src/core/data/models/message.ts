import { withoutDirectionMarks } from "@/packages/localization/direction_marks";
import { asJson, type Json, within } from "@/packages/record/field";
import { bool, custom, dateTime, list, of, raw, text } from "@/packages/record/kinds";
import { readField, record } from "@/packages/record/record";
import type { Asset } from "../media/asset";
import {
  BidBody,
  type MessageBody,
  OrderStepBody,
  PaymentRequestMessageBody,
  PictureBody,
  readMessageBody,
  VacationModeMessageBody,
  VideoBody,
} from "./message_bodies";
import { MessageType, messageType, receivedType } from "./message_type";
import { personName } from "./person_name";
import { readableOr } from "./readable";
import { Translation } from "./translation";

export class MessageAnnotation extends record({ type: text(), message: text() }) {}

/** Whether one of the receivers has seen a message. */
export class MessageNotification extends record({ userId: text().opt(), isSeen: bool().opt() }) {}

export class Sender extends record({
  id: text().opt(),
  name: personName().opt(),
  avatar: text().opt(),
}) {}

/** Never read from an answer: only what the app itself puts into a conversation has it. */
const ownOnly = <T>(otherwise: T) => custom(() => otherwise).or(otherwise);

let nextLocalId = 0;

/**
 * One entry of a conversation: a message of the server, the user's own one that is still on its way,
 * or a notice that the app puts among them.
 */
export class Message extends record(
  {
    id: text().opt(),
    type: messageType(),
    body: custom((body) => body as MessageBody).opt(),
    annotations: list(of(() => MessageAnnotation)).or([]),
    sender: of(() => Sender).opt(),
    createdAt: dateTime(),
    notifications: list(of(() => MessageNotification)).or([]),
    translatable: bool(),
    translations: list(of(() => Translation)).or([]),
    /** Tells the app's own entries apart. */
    localId: ownOnly(-1),
    /** The user's own message that the server doesn't have yet. */
    isFake: ownOnly(false),
    /** Set when the message didn't arrive, as far as anybody knows. */
    isUnsent: ownOnly(false),
    /** The picture that is on its way. */
    fakeImage: ownOnly<Asset | undefined>(undefined),
  },
  {
    equality: [
      "type",
      "body",
      "sender",
      "createdAt",
      "annotations",
      "id",
      "notifications",
      "isUnsent",
    ],
    checked: { sender: raw() },
  },
) {
  static override fromJson<T>(this: new (given: never) => T, json: unknown): T {
    const object = asJson(json);
    const type = readField(receivedType(), "type", object);
    const body = within("Message: body", () => readMessageBody(type, object.body));
    return super.fromJson({ ...object, body }) as T;
  }

  static fake(
    type: MessageType,
    body: MessageBody | undefined,
    createdAt: Date,
    { fakeImage }: { fakeImage?: Asset } = {},
  ): Message {
    return Message.local(type, createdAt).copyWith({ body, fakeImage, isFake: true });
  }

  /** The line below a message that the marketplace remarks on. */
  static annotationMessage({ id, createdAt, annotations }: Message): Message {
    const line = Message.local(MessageType.annotation, createdAt);
    return line.copyWith({ id: `${id ?? null}_annotation`, annotations });
  }

  static beginningOfConversation = (createdAt: Date) =>
    Message.local(MessageType.beginningOfConversation, createdAt);

  static transactionSafetyNotice = (createdAt: Date) =>
    Message.local(MessageType.transactionSafetyNotice, createdAt);

  static greetingMessage = (createdAt: Date) =>
    Message.local(MessageType.greetingMessage, createdAt);

  static freeEscrowNotice = (createdAt: Date) =>
    Message.local(MessageType.freeEscrowNotice, createdAt);

  static escrowLottery = (createdAt: Date) => Message.local(MessageType.escrowLottery, createdAt);

  private static local(type: MessageType, createdAt: Date): Message {
    return new Message({ type, createdAt, translatable: false, localId: nextLocalId++ });
  }

  /** Keeps as much of a message as is needed to find its place among the others. */
  static unreadable(json: Json): Message {
    const id = readField(text().opt().lenient(), "id", json);
    const sender = readField(
      of(() => Sender)
        .opt()
        .lenient(),
      "sender",
      json,
    );
    const createdAt = readField(
      dateTime()
        .or(() => new Date(0))
        .lenient(),
      "createdAt",
      json,
    );
    return new Message({
      id,
      sender,
      createdAt,
      type: MessageType.unsupported,
      translatable: false,
    });
  }

  clone(): Message {
    return this.copyWith({});
  }

  /** Gives what the message says, and nothing for kinds that say no more than their name. */
  get getBody() {
    const { body } = this;
    if (body instanceof PictureBody) return body.m;
    if (typeof body === "string" || body instanceof VideoBody || body instanceof BidBody)
      return body;
    if (body instanceof PaymentRequestMessageBody) return body;
    return body instanceof VacationModeMessageBody ? body : undefined;
  }

  get getBodyImageXL(): string | undefined {
    return this.body instanceof PictureBody ? this.body.xl : undefined;
  }

  /** Only for messages that are offers. */
  get bidBody(): BidBody {
    return this.bodyAs(BidBody);
  }

  /** Only for messages that are payment requests. */
  get paymentRequestBody(): PaymentRequestMessageBody {
    return this.bodyAs(PaymentRequestMessageBody);
  }

  /** Only for answers that somebody on holiday gives by machine. */
  get vacationMsgBody(): VacationModeMessageBody {
    return this.bodyAs(VacationModeMessageBody);
  }

  get meetingMinutes(): number | undefined {
    return this.type === MessageType.meetingStarted ? this.orderStep?.meetingMinutes : undefined;
  }

  get getReviewRequestId(): string | undefined {
    return this.type === MessageType.userReviewRequest
      ? this.orderStep?.reviewRequestId
      : undefined;
  }

  /** The message is a step of this order. */
  get getTransactionId(): string | undefined {
    return this.orderStep?.orderId;
  }

  /** The step of the order calls on the reader to do something. */
  get hasCTA(): boolean {
    return this.orderStep?.cta ?? false;
  }

  /** Whether this user wrote the message. */
  isUser(userId: string | undefined): boolean {
    return this.sender?.id === userId || this.isFake;
  }

  get areTranslationsAvailable(): boolean {
    return this.translations.length > 0;
  }

  areLocaleTranslateAvailable(locale: string): boolean {
    return this.localeRelatedTranslation(locale) !== undefined;
  }

  localeRelatedTranslation(locale: string): string | undefined {
    return this.translations.find(({ languageInitial }) => languageInitial === locale)?.text;
  }

  /**
   * What a text message says, in this language where it was translated. The body itself stays as it was written,
   * so that the writer's app knows it again.
   */
  wordsIn(locale?: string): string {
    const translation = locale === undefined ? undefined : this.localeRelatedTranslation(locale);
    return withoutDirectionMarks(translation ?? String(this.getBody ?? ""));
  }

  private get orderStep(): OrderStepBody | undefined {
    return this.body instanceof OrderStepBody ? this.body : undefined;
  }

  private bodyAs<Body>(type: new (given: never) => Body): Body {
    if (this.body instanceof type) return this.body;
    throw new TypeError(`A message of the type "${this.type}" has no ${type.name}`);
  }
}

/** One of an unknown kind stands for a message that can't be read. */
export const message = () =>
  readableOr(
    () => Message,
    (json) => Message.unreadable({ ...(json as Json) }),
  );
