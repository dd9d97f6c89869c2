import type { SearchItem } from "@/core/data/models/saved_search";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class SavedSearchesState extends Value {}

export class InitialSavedSearchesState extends SavedSearchesState {}

/** The first page is on its way. */
export class SavedSearchesLoading extends SavedSearchesState {}

export class SavedSearchesLoaded extends SavedSearchesState {
  static override readonly toldOnce: News<SavedSearchesLoaded> = ["message", "deletedId", "error"];

  /** The key of a text that tells of a success. */
  readonly message?: string;
  readonly deletedId?: string;
  readonly error?: ApiResponseException;
  /** The last request for a page failed. */
  readonly hasPageFailed: boolean = false;

  constructor(
    readonly searchedItems: readonly SearchItem[],
    /** The number on all pages, loaded or not. */
    readonly count: number,
    /** The last page that was loaded. */
    readonly page: number,
    readonly hasReachedMax: boolean,
  ) {
    super();
  }

  protected override get compared() {
    return ["searchedItems", "page", "hasReachedMax", "hasPageFailed"];
  }
}

/** What the last change brought about. */
export type Outcome = Partial<Pick<SavedSearchesLoaded, "message" | "deletedId" | "error">>;
