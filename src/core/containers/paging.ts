import type { Paginator } from "@/core/data/models/paginator";
import type { AnyCubit } from "@/packages/bloc/cubit";
import { blocObserver } from "@/packages/bloc/observer";
import {
  type ApiResponseException,
  asResponseException,
} from "@/packages/zarnel_api/api_exception";

interface Entry {
  readonly id?: string;
}

export interface Page<Item extends Entry = Entry> {
  readonly items: readonly Item[];
  /** Left out where all of it fits on one page. */
  readonly paginator?: Paginator;
}

type ItemOf<P extends Page> = P["items"][number];

/** A list as far as it was loaded. */
export interface PagedList<P extends Page> {
  readonly items: readonly ItemOf<P>[];
  /** The page that came last, undefined before the first. */
  readonly lastPage: P | undefined;
  readonly hasReachedMax: boolean;
  /** The ids of entries that were taken out since that page came, also of those on pages that aren't loaded. */
  readonly removed: ReadonlySet<string>;
  /** The first page is on its way, for the first time or as a refresh. */
  readonly isLoadingFirst: boolean;
  readonly isLoadingNext: boolean;
  /** Why the last load failed. What was loaded before stays. */
  readonly error: ApiResponseException | undefined;
  /** Set when it was the first page that couldn't be had. */
  readonly hasFirstFailed: boolean;
}

/**
 * Loads a list page by page, for the container that shows it. A refresh overtakes a next page; two
 * requests for the next page are one. The container derives its own states from the list:
 *
 *     private readonly pages = new Paging(
 *       this,
 *       (page) => repository.getConversations(page),
 *       (list) => this.emit(stateOf(list)),
 *     );
 */
export class Paging<P extends Page> {
  /** The list as it was shown last. */
  list: PagedList<P>;
  private newest = 0;
  /** What was changed since the newest request was sent: its answer may not know of it. */
  private meanwhile: ((item: ItemOf<P>) => ItemOf<P>)[] = [];
  private wasRemovedMeanwhile = false;
  /** So many entries the newest refresh brings at least, as far as there are any. */
  private wanted = 0;

  constructor(
    private readonly container: AnyCubit,
    /** Gets the page's number, except for the first, and the page before it. */
    private readonly load: (page: number | undefined, last: P | undefined) => Promise<P>,
    private readonly show: (list: PagedList<P>) => void,
    /** The first page, where it is at hand already. */
    first?: P,
  ) {
    this.list = startingWith(first);
  }

  clear(): void {
    this.newest++;
    this.wanted = 0;
    this.change(startingWith<P>(undefined));
  }

  /** Loads the first page anew. What is shown stays until that is there. */
  refresh(): Promise<void> {
    this.wanted = 0;
    return this.loadAnew();
  }

  /**
   * For whoever comes back from a page that may have changed an entry. All that was loaded is loaded anew, so that
   * they find the entry as it is now, and their place in the list.
   */
  catchUp(): Promise<void> {
    this.wanted = this.list.items.length;
    return this.loadAnew();
  }

  private loadAnew(): Promise<void> {
    this.change({
      isLoadingFirst: true,
      isLoadingNext: false,
      hasFirstFailed: false,
      error: undefined,
    });
    return this.fetch(undefined);
  }

  /**
   * Loads the next page, or the first one, and tries again after a failure. Some lists go on in another way
   * after their last page.
   */
  async next({ isBeyondLast = false } = {}): Promise<void> {
    const { lastPage, hasReachedMax, isLoadingFirst, isLoadingNext, hasFirstFailed } = this.list;
    if (isLoadingFirst || isLoadingNext) return;
    if (!lastPage || hasFirstFailed) return this.loadAnew();
    if (hasReachedMax && !isBeyondLast) return;
    this.change({ isLoadingNext: true, error: undefined });
    await this.fetch(lastPage);
  }

  /** Changes an entry that is there, such as one whose heart was tapped. */
  update(id: string, change: (item: ItemOf<P>) => ItemOf<P>): void {
    this.updateEach((item) => (item.id === id ? change(item) : item));
  }

  updateEach(change: (item: ItemOf<P>) => ItemOf<P>): void {
    this.meanwhile.push(change);
    this.change({ items: this.list.items.map(change) });
  }

  /** The server's list may have lost an entry that isn't loaded yet, or one that stays in sight here. */
  remove(id: string, { isOnLaterPage = false, staysInSight = false } = {}): void {
    this.wasRemovedMeanwhile = true;
    const items = this.list.items.filter((item) => item.id !== id);
    const isMissing = isOnLaterPage || items.length < this.list.items.length;
    const removed = isMissing ? new Set(this.list.removed).add(id) : this.list.removed;
    this.change({ items: staysInSight ? this.list.items : items, removed });
    // Nothing is left to scroll, so nobody would ask for the rest.
    if (items.length === 0) void this.next();
  }

  private async fetch(last: P | undefined): Promise<void> {
    const request = ++this.newest;
    this.meanwhile = [];
    this.wasRemovedMeanwhile = false;
    try {
      let page = await this.load(last && nextPageOf(this.list), last);
      let loaded = page.items;
      while (!last && loaded.length < this.wanted && !isLast(page) && request === this.newest) {
        page = await this.load(nextPageOf({ lastPage: page, removed: new Set() }), page);
        loaded = [...loaded, ...unknownOf(page, loaded)];
      }
      if (request !== this.newest) return;
      if (this.wasRemovedMeanwhile) return this.fetch(last);
      const { items } = this.list;
      this.change({
        items: last ? [...items, ...this.updated(unknownOf(page, items))] : this.updated(loaded),
        lastPage: page,
        hasReachedMax: isLast(page),
        removed: new Set(),
        isLoadingFirst: false,
        isLoadingNext: false,
      });
    } catch (error) {
      blocObserver().onError?.(this.container, error);
      if (request !== this.newest) return;
      this.change({
        isLoadingFirst: false,
        isLoadingNext: false,
        hasFirstFailed: !last,
        error: asResponseException(error),
      });
    }
  }

  private updated(items: readonly ItemOf<P>[]): readonly ItemOf<P>[] {
    return items.map((item) => this.meanwhile.reduce((now, change) => change(now), item));
  }

  private change(changes: Partial<PagedList<P>>): void {
    this.list = { ...this.list, ...changes };
    this.show(this.list);
  }
}

const isLast = ({ items, paginator }: Page) => items.length === 0 || !paginator?.hasNextPage;

function unknownOf<P extends Page>({ items }: P, before: readonly ItemOf<P>[]): ItemOf<P>[] {
  const known = new Set(before.map(({ id }) => id));
  return items.filter(({ id }) => id === undefined || !known.has(id));
}

/**
 * The number of the page to ask for next. The server's list has moved up by what was removed: then that is
 * a page which came before, and now ends with what isn't known yet.
 */
export function nextPageOf({
  lastPage,
  removed,
}: Pick<PagedList<Page>, "lastPage" | "removed">): number {
  const { currentPage = 1, perPage = lastPage?.items.length ?? 0 } = lastPage?.paginator ?? {};
  const next = currentPage + 1 - Math.ceil(removed.size / Math.max(1, perPage));
  return Math.max(Math.min(1, currentPage), next); // Some lists begin with page 0.
}

/** A list of which nothing was asked for yet, except for a first page that is at hand. */
export const startingWith = <P extends Page>(first: P | undefined): PagedList<P> => ({
  items: first?.items ?? [],
  lastPage: first,
  hasReachedMax: first !== undefined && !first.paginator?.hasNextPage,
  removed: new Set(),
  isLoadingFirst: false,
  isLoadingNext: false,
  error: undefined,
  hasFirstFailed: false,
});
