import { RequestBloc } from "@/core/containers/request_bloc";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { sequential } from "@/packages/bloc/transformers";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class CardListingFavoriteEvent extends Value {}
export class Favorite extends CardListingFavoriteEvent {}
export class UnFavorite extends CardListingFavoriteEvent {}

export class CardListingFavoriteState extends Value {
  constructor(readonly failure?: ApiResponseException) {
    super();
  }
}

/** The state is the last failure. */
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
    super(new CardListingFavoriteState(), sequential);
    const states = {
      done: () => new CardListingFavoriteState(),
      failed: (failure: ApiResponseException) => new CardListingFavoriteState(failure),
    };
    this.sends(Favorite, () => repository.favoriteAd(listingId), states);
    this.sends(UnFavorite, () => repository.unfavoriteAd(listingId), states);
  }

  /** No page owns this container, so that a tap counts although its card is gone. It ends with the site. */
  override get isClosed(): boolean {
    return this.repository !== locate("repository");
  }
}
