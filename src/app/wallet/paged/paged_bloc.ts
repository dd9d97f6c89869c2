import { filter, firstValueFrom } from "rxjs";
import { type Page, type PagedList, Paging, startingWith } from "@/core/containers/paging";
import type { Paginator } from "@/core/data/models/paginator";
import { Bloc } from "@/packages/bloc/bloc";

interface PageOf<Item extends { id: string }> extends Page<Item> {
  readonly items: readonly Item[];
  readonly paginator: Paginator;
}

export type Paged<Item extends { id: string }> = PagedList<PageOf<Item>>;

/** Loads one of the wallet's lists page by page. Its first and its next event say what is in it. */
export abstract class PagedBloc<Event extends object, Item extends { id: string }> extends Bloc<
  Event,
  Paged<Item>
> {
  private readonly pages: Paging<PageOf<Item>>;

  constructor(
    private readonly First: new () => Event,
    private readonly Next: new () => Event,
    load: (page: number | undefined) => Promise<PageOf<Item>>,
  ) {
    super(startingWith<PageOf<Item>>(undefined));
    this.pages = new Paging(this, load, (list) => this.emit(list));
    this.on(First, () => this.pages.refresh());
    this.on(Next, () => this.pages.next());
    this.add(new First());
  }

  /** Resolves when the first page is there, or couldn't be had. */
  async refresh(): Promise<void> {
    this.add(new this.First());
    const isOver = filter(({ isLoadingFirst }: Paged<Item>) => !isLoadingFirst);
    await firstValueFrom(this.stream.pipe(isOver), { defaultValue: undefined });
  }

  /** An entry's own page may have changed it. */
  catchUp(): void {
    void this.pages.catchUp();
  }

  /** Loads the next page, or the one that couldn't be had. */
  loadMore(): void {
    this.add(new this.Next());
  }
}
