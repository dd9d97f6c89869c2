/*
 * Sends the likes and unlikes of one listing to the server and counts how many answers are still
 * due. Each tap raises `waiting` in `add`, then goes as an event to the repository call for its
 * kind; the answer lowers the count and brings the failure, if there is one.
 */
import { RequestBloc } from "@/core/containers/request_bloc";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { sequential } from "@/packages/bloc/transformers";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class CardListingFavoriteEvent extends Value {}
export class Favorite extends CardListingFavoriteEvent {}
export class UnFavorite extends CardListingFavoriteEvent {}

export class CardListingFavoriteState extends Value {
  static override readonly toldOnce: News<CardListingFavoriteState> = ["failure"];

  /** So many taps have yet to be answered. */
  readonly waiting: number = 0;
  readonly failure?: ApiResponseException;
}

export class CardListingFavoriteBloc extends RequestBloc<
  CardListingFavoriteEvent,
  CardListingFavoriteState
> {
  constructor(
    listingId: string,
    private readonly repository: Pick<Repository, "favoriteAd" | "unfavoriteAd"> = locate(
      "repository",
    ),
  ) {
    // Taps are handled one after the other, so a like and the unlike that follows it reach the
    // server in that order.
    super(new CardListingFavoriteState(), sequential);
    const answered = (failure?: ApiResponseException) =>
      this.state.copyWith({ waiting: this.state.waiting - 1, failure });
    const states = { done: () => answered(), failed: answered };
    this.sends(Favorite, () => repository.favoriteAd(listingId), states);
    this.sends(UnFavorite, () => repository.unfavoriteAd(listingId), states);
  }

  override add(event: CardListingFavoriteEvent): void {
    // Counted before the event is handed on: two quick taps give 1, then 2, and their answers
    // bring it back to 1 and 0.
    this.emit(this.state.copyWith({ waiting: this.state.waiting + 1 }));
    super.add(event);
  }

  /** No page owns this container, so that a tap counts although its card is gone. It ends with the site. */
  override get isClosed(): boolean {
    return this.repository !== locate("repository");
  }
}
