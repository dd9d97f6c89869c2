import { recordAt } from "@/core/data/api/read";
import { Paginator } from "@/core/data/models/paginator";
import { countLeftOut, NothingReadable } from "@/core/data/models/readable";
import { asResponseException } from "@/packages/zarnel_api/api_exception";

/** The newest transfers that were made. */
export interface TransferHistory<Entry> {
  readonly entries: readonly Entry[];
  /** So many more can't be read. */
  readonly unreadable: number;
}

/**
 * A history of which nothing can be read is no empty one. It tells how many entries there are, unless a further page
 * has more: then it fails.
 */
export async function transferHistory<Entry>(
  asking: Promise<readonly Entry[]>,
): Promise<TransferHistory<Entry>> {
  try {
    const entries = await asking;
    return { entries, unreadable: countLeftOut(entries) };
  } catch (error) {
    const { cause, response } = asResponseException(error);
    if (!(cause instanceof NothingReadable) || !response) throw error;
    if (recordAt("paginator", Paginator)(response).hasNextPage) throw error;
    return { entries: [], unreadable: cause.leftOut };
  }
}
