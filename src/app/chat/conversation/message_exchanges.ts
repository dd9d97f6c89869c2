import type { Observable } from "rxjs";
import { t } from "@/app/common/t";
import type { Conversation } from "@/core/data/models/conversation";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { MessageExchange, type Writer } from "./message_exchange";

/**
 * What a person has written and the server doesn't have yet, by conversation. Neither leaving the
 * page, another country or language nor the end of the session loses any of it; somebody else who
 * signs in begins anew.
 */
export class MessageExchanges {
  private readonly all = new Map<string, MessageExchange>();
  private owner: string | undefined;
  private signedIn: string | undefined;

  /** The signed-in person's id comes with every change; undefined after signing out. */
  constructor(userIds: Observable<string | undefined>) {
    userIds.subscribe((id) => {
      this.signedIn = id;
      if (id) this.belongTo(id);
    });
  }

  of({ id, lastMessage }: Conversation, owner: string): MessageExchange {
    this.belongTo(owner);
    const writer: Writer = {
      id: owner,
      isSignedIn: () => this.signedIn === owner,
      tell: (failure) => ZarnelSnackbar.error(t(failure)),
    };
    const exchange = this.all.get(id) ?? new MessageExchange(id, writer, lastMessage);
    this.all.set(id, exchange);
    return exchange;
  }

  private belongTo(owner: string): void {
    if (owner === this.owner) return;
    this.owner = owner;
    for (const exchange of this.all.values()) exchange.close();
    this.all.clear();
  }
}
