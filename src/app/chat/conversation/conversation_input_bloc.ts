import type { Asset } from "@/core/data/media/asset";
import { Bloc } from "@/packages/bloc/bloc";
import { Value } from "@/packages/equality/value";
import type { ConversationBloc } from "./conversation_bloc";
import { SubmitCameraImage, SubmitImage, SubmitMessage } from "./conversation_event";

export abstract class ConversationInputEvent extends Value {}
export class UserInput extends ConversationInputEvent {
  constructor(readonly text: string) {
    super();
  }
}
export class SendMessage extends ConversationInputEvent {}
export class SendImage extends ConversationInputEvent {
  constructor(readonly asset: Asset) {
    super();
  }
}
export class SendCameraImage extends ConversationInputEvent {
  constructor(readonly asset: Asset) {
    super();
  }
}

export class ConversationInputState extends Value {
  constructor(readonly text: string) {
    super();
  }
}

export class ConversationInputBloc extends Bloc<ConversationInputEvent, ConversationInputState> {
  constructor(private readonly conversation: ConversationBloc) {
    super(new ConversationInputState(""));
    const { draft } = conversation.exchange;
    this.follow(draft, (text) => this.emit(new ConversationInputState(text)));
    this.on(UserInput, ({ text }) => draft.next(text));
    this.on(SendMessage, () => {
      const { text } = this.state;
      draft.next("");
      if (text !== "") conversation.add(new SubmitMessage(text));
    });
    this.on(SendImage, ({ asset }) => conversation.add(new SubmitImage(asset)));
    this.on(SendCameraImage, ({ asset }) => conversation.add(new SubmitCameraImage(asset)));
  }

  /** The last of the conversation's pages takes along what was being written. */
  override close(): void {
    super.close();
    const { draft } = this.conversation.exchange;
    if (!draft.observed) draft.next("");
  }
}
