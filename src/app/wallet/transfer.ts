import { UndecidedPayment } from "@/app/payment/undecided_payment";
import { longestLookMs, within } from "@/core/containers/once";
import { cents, type MoneyAmount } from "@/core/data/models/money_amount";
import { dateTime } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { asResponseException } from "@/packages/zarnel_api/api_exception";
import { preferences } from "@/platform/preferences";

/** What a page says while nobody knows whether its money has gone. */
export type Doubt = "money_outcome_unknown" | "money_may_have_been_sent";

interface Transfer<Entry> {
  readonly amount: MoneyAmount;
  /** Some answers don't bring the entry. */
  readonly entry: Entry | undefined;
}

interface Options<Entry> {
  readonly kind: "donation" | "payout";
  /** The id of the signed-in person. */
  readonly sender: string;
  /** Fetches the newest entries of the kind that a transfer leaves. */
  readonly history: () => Promise<readonly Entry[]>;
  readonly amountOf: (entry: Entry) => MoneyAmount;
  /** Called when no answer came. From now on it is being looked up what became of the money. */
  readonly onDoubt: () => void;
  /** How long to wait before each look, in ms: the server may still be at work. */
  readonly pauses?: readonly number[];
}

/** A transfer from before it is sent until it is known what became of it. */
class OpenTransfer extends record({
  amount: cents(),
  sentAt: dateTime(),
  /** When the newest entry of the history was made before the transfer, by the server's clock. */
  newestBefore: dateTime().opt(),
}) {}

/**
 * Sends money out of the wallet, and never the same twice, although the server would. Where no answer tells what
 * became of a transfer, an entry of its amount that wasn't there before does, or a history without one a minute
 * later. Until then it stays open for all pages, tabs and runs of the app, and the next attempt only looks for it.
 */
export class Transfers<Entry extends { readonly createdAt: Date }> {
  private readonly key: string;

  constructor(private readonly options: Options<Entry>) {
    this.key = `open_${options.kind}/${options.sender}`;
  }

  /** Gives what was sent, now or by an earlier attempt that nobody knew the end of. */
  async send(amount: MoneyAmount, request: () => Promise<Entry | undefined>) {
    const lookedAt = Date.now();
    const asking = this.options.history();
    const entries = await (this.open ? within(longestLookMs, asking) : asking).catch((error) => {
      throw this.open ? new UndecidedPayment(error) : error;
    });
    const { open } = this; // Another tab may have begun a transfer while the history was on its way.
    if (open) {
      const entry = this.entryOf(open, entries);
      if (entry) return this.ended(open.amount, entry);
      if (lookedAt - open.sentAt.getTime() < proofMs) throw new UndecidedPayment(undefined);
    }
    const times = entries.map(({ createdAt }) => createdAt.getTime());
    const newestBefore = times.length > 0 ? new Date(Math.max(...times)) : undefined;
    const transfer = new OpenTransfer({ amount, sentAt: new Date(), newestBefore });
    await preferences.write(this.key, JSON.stringify(transfer.toJson()));
    try {
      return this.ended(amount, await request());
    } catch (thrown) {
      const error = asResponseException(thrown);
      if (error.isRefusal) {
        preferences.delete(this.key);
        throw error;
      }
      this.options.onDoubt();
      const entry = await within(longestLookMs, this.find(transfer)).catch(() => undefined);
      if (!entry) throw new UndecidedPayment(error);
      return this.ended(amount, entry);
    }
  }

  private get open(): OpenTransfer | undefined {
    const stored = preferences.read(this.key);
    return stored === undefined ? undefined : OpenTransfer.fromJson(JSON.parse(stored));
  }

  private ended(amount: MoneyAmount, entry: Entry | undefined): Transfer<Entry> {
    preferences.delete(this.key);
    return { amount, entry };
  }

  private async find(transfer: OpenTransfer): Promise<Entry | undefined> {
    for (const pause of this.options.pauses ?? usualPauses) {
      await new Promise((resolve) => setTimeout(resolve, pause));
      const entries = await this.options.history().catch(() => []);
      const entry = this.entryOf(transfer, entries);
      if (entry) return entry;
    }
    return undefined;
  }

  private entryOf(
    { amount, newestBefore }: OpenTransfer,
    entries: readonly Entry[],
  ): Entry | undefined {
    const { amountOf } = this.options;
    return entries.find(
      (entry) =>
        (!newestBefore || entry.createdAt > newestBefore) &&
        amountOf(entry).finalCost === amount.finalCost,
    );
  }
}

/** By then the server has given up what it hasn't begun. */
const proofMs = 60_000;

const usualPauses = [0, 1500, 2000];
