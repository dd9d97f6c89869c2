import { cents } from "@/core/data/models/money_amount";
import { reportError } from "@/packages/bloc/observer";
import { dateTime, int } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { preferences } from "@/platform/preferences";

/** A transfer from before it is sent until it is known what became of it. */
export class OpenTransfer extends record({
  amount: cents(),
  sentAt: dateTime(),
  /** When the newest entry of the history was made before the transfer, by the server's clock. */
  newestBefore: dateTime().opt(),
  /** How many entries above that one couldn't be read then. */
  unreadableAbove: int().or(0),
}) {}

export interface Sent {
  readonly transfer: OpenTransfer;
  /** By `performance.now()`: nobody can set that clock. */
  readonly sentAt: number;
}

/** What this run of the app knows of them. */
const known = new Map<string, Sent>();

/**
 * Keeps a person's open transfer of one kind for all pages, tabs and runs of the app. It stays with the phone after
 * "Log out", so that their next one isn't sent before it is decided.
 */
export class OpenTransferStore {
  constructor(private readonly key: string) {}

  async get(): Promise<Sent | undefined> {
    const transfer = this.read();
    if (!transfer) return undefined;
    const here = known.get(this.key);
    if (here?.transfer.equals(transfer)) return here;
    // An earlier run or another tab has sent it: when, only the phone's clock tells.
    const age = Date.now() - transfer.sentAt.getTime();
    // That was put back since, so it may have been sent just now.
    if (age < 0) return this.put(transfer.copyWith({ sentAt: new Date() }));
    return this.know(transfer, performance.now() - age);
  }

  async put(transfer: OpenTransfer): Promise<Sent> {
    await preferences.write(this.key, JSON.stringify(transfer.toJson()));
    return this.know(transfer, performance.now());
  }

  /** One that another tab has sent since stays. */
  delete(ended: OpenTransfer): void {
    if (this.read()?.equals(ended)) preferences.delete(this.key);
  }

  private read(): OpenTransfer | undefined {
    const stored = preferences.read(this.key);
    if (stored === undefined) return undefined;
    try {
      return OpenTransfer.fromJson(JSON.parse(stored));
    } catch (error) {
      reportError(error);
      preferences.delete(this.key);
      return undefined;
    }
  }

  private know(transfer: OpenTransfer, sentAt: number): Sent {
    const sent = { transfer, sentAt };
    known.set(this.key, sent);
    return sent;
  }
}
