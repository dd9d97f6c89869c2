import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { Bloc } from "@/packages/bloc/bloc";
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

/** Makes one listing a favourite, or no longer. What it holds is the last failure. */
export class CardListingFavoriteBloc extends Bloc<
  CardListingFavoriteEvent,
  CardListingFavoriteState
> {
  constructor(
    listingId: string,
    repository: Pick<Repository, "favoriteAd" | "unfavoriteAd"> = locate("repository"),
  ) {
    super(new CardListingFavoriteState());
    this.on(
      CardListingFavoriteEvent,
      async (event, emit) => {
        try {
          if (event instanceof Favorite) await repository.favoriteAd(listingId);
          else await repository.unfavoriteAd(listingId);
        } catch (error) {
          // No page owns this container. It ends with the site that it was made for.
          if (repository !== locate("repository")) this.close();
          reportFailure(this, error);
          emit(new CardListingFavoriteState(error));
        }
      },
      // In turn, so that the last tap holds.
      sequential,
    );
  }
}
