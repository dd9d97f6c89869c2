import type { Subscription } from "rxjs";
import { FailedMessage, type GlobalMessagesBloc } from "@/app/common/global_messages_bloc";
import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Conversation } from "@/core/data/models/conversation";
import { locate } from "@/core/locator";
import { Outbox, type Post } from "./outbox";

/**
 * What the signed-in person has written and the server doesn't have yet, by conversation: leaving a
 * conversation's page loses none of it.
 */
export class Outboxes {
  private readonly all = new Map<string, Outbox>();
  private owner: string | undefined;
  private readonly session: Subscription;

  constructor(
    private readonly authentication: AuthenticationBloc,
    private readonly globalMessages: GlobalMessagesBloc,
    private readonly repository: Post = locate("repository"),
  ) {
    this.session = authentication.stream.subscribe(({ user }) => {
      if (user?.id !== this.owner) this.clear();
    });
  }

  of({ id, lastMessage }: Conversation): Outbox {
    const owner = this.authentication.state.getUser.id;
    if (owner !== this.owner) this.clear();
    this.owner = owner;
    const tell = (failure: string) => this.globalMessages.add(new FailedMessage(failure));
    const outbox =
      this.all.get(id) ?? new Outbox(id, owner, lastMessage?.createdAt, tell, this.repository);
    this.all.set(id, outbox);
    return outbox;
  }

  close(): void {
    this.session.unsubscribe();
    this.clear();
  }

  private clear(): void {
    for (const outbox of this.all.values()) outbox.close();
    this.all.clear();
  }
}
