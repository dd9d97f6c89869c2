import { UndecidedPayment } from "@/app/payment/undecided_payment";
import { isLookRefused, isNotDone, longestLookMs, within } from "@/core/containers/once";
import type { MoneyAmount } from "@/core/data/models/money_amount";
import {
  ApiResponseException,
  asResponseException,
  ValidationFailure,
} from "@/packages/zarnel_api/api_exception";
import { OpenTransfer, OpenTransferStore, type Sent } from "./open_transfer";
import { countUnreadable, type TransferHistory, transferHistory } from "./transfer_history";

/** An earlier attempt has arrived after all, so that nothing was sent now. */
class EarlierArrived extends ApiResponseException {
  constructor(readonly amount: MoneyAmount) {
    super(asResponseException(undefined));
  }
}

/** What a page says while nobody knows whether its money has gone, or the earlier amount that has gone instead. */
export type Doubt = "money_outcome_unknown" | "money_may_have_been_sent" | MoneyAmount;

/** Gives what a page says of a failure that isn't one. */
export function doubtOf(error: ApiResponseException): Doubt | undefined {
  if (error instanceof EarlierArrived) return error.amount;
  return error instanceof UndecidedPayment ? "money_may_have_been_sent" : undefined;
}

interface Transfer<Entry> {
  readonly amount: MoneyAmount;
  /** Some answers don't bring the entry. */
  readonly entry: Entry | undefined;
}

/** The history before a transfer. */
interface Seen<Entry> {
  readonly history: TransferHistory<Entry>;
  /** By `performance.now()`. */
  readonly lookedAt: number;
}

interface Options<Entry> {
  readonly kind: "donation" | "payout";
  /** The id of the signed-in person. */
  readonly sender: string;
  /** Fetches the newest entries of the kind that a transfer leaves. */
  readonly history: () => Promise<readonly Entry[]>;
  readonly amountOf: (entry: Entry) => MoneyAmount;
  /** Whether the money came back. */
  readonly hasFailed?: (entry: Entry) => boolean;
  /** Whether the page is still there: it goes with its person. */
  readonly isWanted: () => boolean;
  /** Called when no answer came. From now on it is being looked up what became of the money. */
  readonly onDoubt: () => void;
  /** How long to wait before each look, in ms: the server may still be at work. */
  readonly pauses?: readonly number[];
}

/**
 * Sends money out of the wallet, and never the same twice, although the server would. Where no answer tells what
 * became of a transfer, an entry of its amount that wasn't there before does, or a history without one a minute
 * later. Until then it stays open for all pages, tabs and runs of the app, and the next attempt only looks for it.
 * A new entry that can't be read counts as an earlier transfer, never as a success of the present one.
 */
export class Transfers<Entry extends { readonly createdAt: Date }> {
  private readonly open: OpenTransferStore;
  /** The one that this page is in doubt of. Another tab may have learned what became of it, and told only there. */
  private own?: Sent;

  constructor(private readonly options: Options<Entry>) {
    this.open = new OpenTransferStore(`open_${options.kind}/${options.sender}`);
  }

  /** Gives what was sent, now or by an earlier tap for the same amount whose end the page didn't know. */
  async send(amount: MoneyAmount, request: () => Promise<Entry | undefined>) {
    const seen = await this.readHistory();
    const earlier = await this.judgeEarlier(amount, seen);
    if (!earlier && !this.options.isWanted()) throw new Error("Whoever wanted this has left");
    return earlier ?? this.sendNow(amount, seen, request);
  }

  private async earlier(): Promise<Sent | undefined> {
    return (await this.open.get()) ?? this.own;
  }

  private async readHistory(): Promise<Seen<Entry>> {
    const lookedAt = performance.now();
    const isInDoubt = Boolean(await this.earlier());
    const asking = transferHistory(this.options.history());
    try {
      return { lookedAt, history: await (isInDoubt ? within(longestLookMs, asking) : asking) };
    } catch (error) {
      // Whose session has ended signs in first.
      if (!isInDoubt || isLookRefused(error)) throw error;
      throw new UndecidedPayment(error);
    }
  }

  /** Lets the next one go when there is none in doubt, or it is known not to have arrived. */
  private async judgeEarlier(
    amount: MoneyAmount,
    seen: Seen<Entry>,
  ): Promise<Transfer<Entry> | undefined> {
    const earlier = await this.earlier(); // Another tab may have sent one while the history was on its way.
    if (!earlier) return undefined;
    const { history, lookedAt } = seen;
    const { transfer, sentAt } = earlier;
    const entry = this.entryOf(transfer, history);
    const isThere = entry !== undefined || this.mayBeUnreadable(transfer, history);
    if (!isThere && lookedAt - sentAt < proofMs) throw new UndecidedPayment(undefined);
    const isOwn = transfer.equals(this.own?.transfer);
    this.forget(transfer);
    const isSameTap = isOwn && transfer.amount.equals(amount);
    if (entry && isSameTap) return { amount, entry };
    const hasFailed = entry && this.options.hasFailed?.(entry);
    if (isThere && !hasFailed) throw new EarlierArrived(transfer.amount);
    return this.judgeEarlier(amount, seen); // There may be one of this page beside another tab's.
  }

  private async sendNow(
    amount: MoneyAmount,
    { history }: Seen<Entry>,
    request: () => Promise<Entry | undefined>,
  ): Promise<Transfer<Entry>> {
    const times = history.flatMap((entry) => entry?.createdAt.getTime() ?? []);
    const newestBefore = times.length > 0 ? new Date(Math.max(...times)) : undefined;
    const sentAt = new Date();
    const unreadableAbove = countUnreadable(history, newestBefore, this.options.amountOf);
    const transfer = new OpenTransfer({ amount, sentAt, newestBefore, unreadableAbove });
    this.own = await this.open.put(transfer);
    try {
      return this.ended(transfer, await request());
    } catch (thrown) {
      const error = asResponseException(thrown);
      if (error.isRefusal) {
        // It may be this one that is in progress or has left too little: browsers send again what broke off.
        const mayBeThis = !isNotDone(error) || error instanceof ValidationFailure;
        const history = mayBeThis ? (await this.readHistory()).history : [];
        const entry = this.entryOf(transfer, history);
        if (entry) return this.ended(transfer, entry);
        if (this.mayBeUnreadable(transfer, history)) throw new UndecidedPayment(error);
        this.forget(transfer);
        throw error;
      }
      this.options.onDoubt();
      const entry = await within(longestLookMs, this.find(transfer)).catch(() => undefined);
      if (!entry) throw new UndecidedPayment(error);
      return this.ended(transfer, entry);
    }
  }

  private ended(transfer: OpenTransfer, entry: Entry | undefined): Transfer<Entry> {
    this.forget(transfer);
    return { amount: transfer.amount, entry };
  }

  private forget(transfer: OpenTransfer): void {
    this.open.delete(transfer);
    if (transfer.equals(this.own?.transfer)) this.own = undefined;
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

  private mayBeUnreadable(
    { newestBefore, unreadableAbove }: OpenTransfer,
    history: TransferHistory<Entry>,
  ): boolean {
    return countUnreadable(history, newestBefore, this.options.amountOf) > unreadableAbove;
  }

  private entryOf(
    { amount, newestBefore }: OpenTransfer,
    history: TransferHistory<Entry>,
  ): Entry | undefined {
    const { amountOf } = this.options;
    return history.find(
      (entry) =>
        entry &&
        (!newestBefore || entry.createdAt > newestBefore) &&
        amountOf(entry).finalCost === amount.finalCost,
    );
  }
}

/** By then the server has given up what it hasn't begun. */
const proofMs = 60_000;

const usualPauses = [0, 1500, 2000];
