import { recordAt } from "@/core/data/api/read";
import type { MoneyAmount } from "@/core/data/models/money_amount";
import { Paginator } from "@/core/data/models/paginator";
import { NothingReadable, withGaps } from "@/core/data/models/readable";
import { asResponseException } from "@/packages/zarnel_api/api_exception";

/** The newest transfers that were made, the last one first, with nothing in the place of each that can't be read. */
export type TransferHistory<Entry> = readonly (Entry | undefined)[];

/**
 * A history of which nothing can be read is no empty one. It tells how many entries there are, unless a further page
 * has more: then it fails.
 */
export async function transferHistory<Entry>(
  asking: Promise<readonly Entry[]>,
): Promise<TransferHistory<Entry>> {
  try {
    return withGaps(await asking);
  } catch (error) {
    const { cause, response } = asResponseException(error);
    if (!(cause instanceof NothingReadable) || !response) throw error;
    if (recordAt("paginator", Paginator)(response).hasNextPage) throw error;
    return Array(cause.leftOut).fill(undefined);
  }
}

/**
 * Counts what tells no amount above the entries that were there when the newest of them was this old. Nobody sends
 * nothing, so that an amount of zero is one that is missing.
 */
export function countUnreadable<Entry extends { readonly createdAt: Date }>(
  history: TransferHistory<Entry>,
  newestBefore: Date | undefined,
  amountOf: (entry: Entry) => MoneyAmount,
): number {
  const known = history.findIndex(
    (entry) => entry && newestBefore && entry.createdAt <= newestBefore,
  );
  const above = known < 0 ? history : history.slice(0, known);
  return above.filter((entry) => !entry || amountOf(entry).finalCost === 0).length;
}
