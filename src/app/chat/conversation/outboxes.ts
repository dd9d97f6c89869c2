import type { Subscription } from "rxjs";
import { FailedMessage, type GlobalMessagesBloc } from "@/app/common/global_messages_bloc";
import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Conversation } from "@/core/data/models/conversation";
import { locate } from "@/core/locator";
import { Outbox, type Post, type Writer } from "./outbox";

/**
 * What a person has written and the server doesn't have yet, by conversation. Neither leaving the
 * page nor the end of the session loses any of it; somebody else who signs in begins anew.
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
      if (user && user.id !== this.owner) this.clear();
    });
  }

  of({ id, lastMessage }: Conversation): Outbox {
    const owner = this.authentication.state.getUser.id;
    if (owner !== this.owner) this.clear();
    this.owner = owner;
    const writer: Writer = {
      id: owner,
      isSignedIn: () => this.authentication.state.user?.id === owner,
      tell: (failure) => this.globalMessages.add(new FailedMessage(failure)),
    };
    const outbox =
      this.all.get(id) ?? new Outbox(id, writer, lastMessage?.createdAt, this.repository);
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
