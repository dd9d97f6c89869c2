export abstract class SavedSearchesEvent {}

/** Loads the next page. */
export class GetSavedSearches extends SavedSearchesEvent {}

/** Begins again with the first page. */
export class RefreshSavedSearches extends SavedSearchesEvent {}

export class RenameSavedSearch extends SavedSearchesEvent {
  constructor(
    readonly id: string,
    readonly name: string,
  ) {
    super();
  }
}

export class DeleteSavedSearch extends SavedSearchesEvent {
  constructor(readonly id: string) {
    super();
  }
}

/** The server has deleted it for another page, which tells of it itself. */
export class SavedSearchGone extends SavedSearchesEvent {
  constructor(readonly id: string) {
    super();
  }
}
