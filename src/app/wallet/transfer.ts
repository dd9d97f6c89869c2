import type { MoneyAmount } from "@/core/data/models/money_amount";
import type { TextKey } from "@/packages/localization/localization";
import { ApiResponseException, asResponseException } from "@/packages/zarnel_api/api_exception";
import { ApiFailure } from "@/packages/zarnel_api/api_failure";

/** An entry of the wallet's history. */
interface Movement {
  readonly amount: MoneyAmount;
  readonly createdAt: Date;
}

interface Transfer<Answer> {
  /** Nothing where the history had to tell that the money has gone. */
  readonly answer?: Answer;
  readonly amount: MoneyAmount;
}

interface Options {
  /** The newest entries of the kind that a transfer leaves. */
  readonly history: () => Promise<readonly Movement[]>;
  /** No answer came: from now on it is being looked up what became of the money. */
  readonly onDoubt: () => void;
  /** How long to wait before each look, in ms: the server may still be at work. */
  readonly pauses?: readonly number[];
}

interface Doubt {
  readonly amount: MoneyAmount;
  /** When the newest entry was made that the history had before. */
  readonly after: number;
}

/**
 * Sends money out of the wallet, and never the same twice. Where no answer tells what became of it, an entry
 * of that amount that wasn't there before does. It may come late: the next attempt begins with a look for it.
 */
export class Transfers {
  private doubt?: Doubt;

  constructor(private readonly options: Options) {}

  async send<Answer>(
    amount: MoneyAmount,
    request: () => Promise<Answer>,
  ): Promise<Transfer<Answer>> {
    if (this.doubt) {
      const { amount: earlier } = this.doubt;
      if (await this.hasGone(this.doubt, [0])) return { amount: earlier };
    }
    const entries = await this.options.history();
    const after = Math.max(0, ...entries.map(({ createdAt }) => createdAt.getTime()));
    try {
      const answer = await request();
      this.doubt = undefined;
      return { amount, answer };
    } catch (thrown) {
      const error = asResponseException(thrown);
      if (error.isRefusal) throw error;
      this.doubt = { amount, after };
      this.options.onDoubt();
      if (await this.hasGone(this.doubt, this.options.pauses ?? usualPauses)) return { amount };
      throw saying("money_was_not_sent", error);
    }
  }

  /** Ends the doubt when it has, and fails while there is no telling. */
  private async hasGone({ amount, after }: Doubt, pauses: readonly number[]): Promise<boolean> {
    let failure: unknown;
    for (const pause of pauses) {
      await new Promise((resolve) => setTimeout(resolve, pause));
      try {
        const entries = await this.options.history();
        const isIt = (entry: Movement) =>
          entry.createdAt.getTime() > after && entry.amount.finalCost === amount.finalCost;
        failure = undefined;
        if (!entries.some(isIt)) continue;
        this.doubt = undefined;
        return true;
      } catch (error) {
        failure = error;
      }
    }
    if (failure) throw saying("money_may_have_been_sent", asResponseException(failure));
    return false;
  }
}

const usualPauses = [0, 1500, 2000];

const saying = (key: TextKey, error: ApiResponseException) =>
  new ApiResponseException(error, ApiFailure.fromMessage(key));
