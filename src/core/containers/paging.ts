import type { Paginator } from "@/core/data/models/paginator";
import type { AnyCubit } from "@/packages/bloc/cubit";
import { blocObserver } from "@/packages/bloc/observer";
import type { Changes } from "@/packages/equality/changes";
import { Value } from "@/packages/equality/value";
import {
  type ApiResponseException,
  asResponseException,
} from "@/packages/zarnel_api/api_exception";

export interface Page<Item> {
  readonly items: readonly Item[];
  /** Absent where all of it fits on one page. */
  readonly paginator: Paginator | undefined;
}

/** A list as far as it was loaded. */
export class PagedList<Item> extends Value {
  readonly items: readonly Item[] = [];
  /** Where the last page stands; undefined before the first. */
  readonly paginator?: Paginator;
  readonly hasReachedMax: boolean = false;
  /** The first page is on its way, for the first time or as a refresh. */
  readonly isLoadingFirst: boolean = false;
  readonly isLoadingNext: boolean = false;
  /** Of the last load; what was loaded before stays. */
  readonly error?: ApiResponseException;

  /** Nothing was loaded yet, or nothing came of it. */
  get isEmpty(): boolean {
    return this.items.length === 0;
  }
}

/**
 * Loads a list page by page, for the container that shows it. A refresh overtakes a next page; two
 * requests for the next page are one. The container derives its own states from the list:
 *
 *     private readonly pages = new Paging(
 *       this,
 *       (last) => repository.getConversations((last?.currentPage ?? 0) + 1),
 *       (list) => this.emit(stateOf(list)),
 *     );
 */
export class Paging<Item> {
  private list = new PagedList<Item>();
  private newest: object = {};
  private readonly removed: ((item: Item) => boolean)[] = [];

  constructor(
    private readonly container: AnyCubit,
    private readonly load: (last: Paginator | undefined) => Promise<Page<Item>>,
    private readonly show: (list: PagedList<Item>) => void,
  ) {}

  /** The first page, anew. What is shown stays until it is there. */
  refresh(): Promise<void> {
    this.newest = {};
    this.change({ isLoadingFirst: true, isLoadingNext: false, error: undefined });
    return this.add(undefined);
  }

  /** The next page, or the first; also the way to try again after a failure. */
  async next(): Promise<void> {
    const { paginator, hasReachedMax, isLoadingFirst, isLoadingNext } = this.list;
    if (hasReachedMax || isLoadingFirst || isLoadingNext) return;
    if (!paginator) return this.refresh();
    this.change({ isLoadingNext: true, error: undefined });
    await this.add(paginator);
  }

  /** Changes the rows that are there, such as one whose heart was tapped. */
  update(change: (item: Item) => Item): void {
    this.change({ items: this.list.items.map(change) });
  }

  /** Takes rows out for good: a page that was asked for before doesn't bring them back. */
  remove(isGone: (item: Item) => boolean): void {
    this.removed.push(isGone);
    this.change({ items: this.list.items.filter((item) => !isGone(item)) });
  }

  private async add(last: Paginator | undefined): Promise<void> {
    const { newest } = this;
    const alreadyRemoved = this.removed.length;
    try {
      const { items, paginator } = await this.load(last);
      if (newest !== this.newest) return;
      const removedMeanwhile = this.removed.slice(alreadyRemoved);
      const added = items.filter((item) => !removedMeanwhile.some((isGone) => isGone(item)));
      this.change({
        items: last ? [...this.list.items, ...added] : added,
        paginator,
        hasReachedMax: !paginator?.hasNextPage,
        isLoadingFirst: false,
        isLoadingNext: false,
      });
    } catch (error) {
      blocObserver().onError?.(this.container, error);
      if (newest !== this.newest) return;
      this.change({
        isLoadingFirst: false,
        isLoadingNext: false,
        error: asResponseException(error),
      });
    }
  }

  private change<Given>(changes: Given & Changes<PagedList<Item>, Given>): void {
    this.list = this.list.copyWith(changes);
    this.show(this.list);
  }
}
