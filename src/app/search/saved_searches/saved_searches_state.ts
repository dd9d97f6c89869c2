import type { SearchItem } from "@/core/data/models/saved_search";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class SavedSearchesState extends Value {}

export class InitialSavedSearchesState extends SavedSearchesState {}

/** The first page is on its way. */
export class SavedSearchesLoading extends SavedSearchesState {}

/** What the last change brought about; said in one state only. */
export interface Outcome {
  /** The key of a text that tells of a success. */
  readonly message?: string;
  readonly deletedId?: string;
  readonly error?: ApiResponseException;
}

export class SavedSearchesLoaded extends SavedSearchesState {
  readonly message: string;
  readonly deletedId?: string;
  readonly error?: ApiResponseException;
  /** The last request for a page failed. */
  readonly hasPageFailed: boolean = false;

  constructor(
    readonly searchedItems: readonly SearchItem[],
    /** Of all pages, loaded or not. */
    readonly count: number,
    /** The last one that was loaded. */
    readonly page: number,
    readonly hasReachedMax: boolean,
    { message = "", deletedId, error }: Outcome = {},
  ) {
    super();
    this.message = message;
    this.deletedId = deletedId;
    this.error = error;
  }

  protected override get compared() {
    return [
      "searchedItems",
      "page",
      "hasReachedMax",
      "deletedId",
      "message",
      "error",
      "hasPageFailed",
    ];
  }
}
