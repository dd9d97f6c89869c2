import { from, of, Subject, switchMap, timer } from "rxjs";
import { Cubit } from "@/packages/bloc/cubit";
import { Value } from "@/packages/equality/value";
import type { PlaceAutocomplete, PlacePrediction } from "@/platform/place_autocomplete";

const patience = 300;
const shortestQuery = 3;
const allCountries = ["GR", "BG", "CY"];

export class PlaceSearchState extends Value {
  constructor(
    readonly isSearching = false,
    readonly predictions: readonly PlacePrediction[] = [],
  ) {
    super();
  }
}

/** Only the newest text counts, a cleared one too. */
export class PlaceSearch extends Cubit<PlaceSearchState> {
  private readonly queries = new Subject<string>();

  constructor(
    private readonly autocomplete: Pick<PlaceAutocomplete, "find">,
    private readonly initialText: string,
    private readonly country?: string,
  ) {
    super(new PlaceSearchState());
    const afterPause = (query: string) =>
      timer(patience).pipe(
        switchMap(() => (this.isWorthIt(query) ? from(this.find(query)) : of([]))),
      );
    this.follow(this.queries.pipe(switchMap(afterPause)), (found) =>
      this.emit(new PlaceSearchState(false, found ?? this.state.predictions)),
    );
  }

  search(query: string): void {
    this.queries.next(query);
  }

  private isWorthIt(query: string): boolean {
    return query.length >= shortestQuery && query !== this.initialText;
  }

  /** Gives nothing after a failure, so that what was found before stays. */
  private find(query: string): Promise<readonly PlacePrediction[] | undefined> {
    this.emit(new PlaceSearchState(true, this.state.predictions));
    return this.autocomplete
      .find(query, this.country ? [this.country] : allCountries)
      .catch(() => undefined);
  }
}
