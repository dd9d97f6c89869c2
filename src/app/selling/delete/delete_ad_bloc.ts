import { RequestBloc } from "@/core/containers/request_bloc";
import type { DeleteOption } from "@/core/data/models/own_listings";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class DeleteAdEvent extends Value {}
export class GetRemovalForm extends DeleteAdEvent {}
export class ConfirmDelete extends DeleteAdEvent {
  constructor(
    readonly feedback: {
      /** The key of a `DeleteOption`. */
      readonly reason?: string;
      /** The stars, five at most. */
      readonly rating: number;
      readonly suggestions: string;
      readonly wantsReply: boolean;
    },
  ) {
    super();
  }
}

export abstract class DeleteAdState extends Value {}
export class DeleteAdLoading extends DeleteAdState {}
export class DeleteAdLoaded extends DeleteAdState {
  static override readonly toldOnce: News<DeleteAdLoaded> = ["error"];

  constructor(
    readonly options: readonly DeleteOption[],
    readonly isDeleting = false,
    /** Why the listing is still there. */
    readonly error?: ApiResponseException,
  ) {
    super();
  }
}
/** The reasons couldn't be had. */
export class DeleteFail extends DeleteAdState {
  constructor(readonly error: ApiResponseException) {
    super();
  }
}
export class AdDeleted extends DeleteAdState {}

/** Deletes a listing, once its owner was asked why. */
export class DeleteAdBloc extends RequestBloc<DeleteAdEvent, DeleteAdState> {
  constructor(
    adId: string,
    repository: Pick<Repository, "getAdRemovalForm" | "deleteAd"> = locate("repository"),
  ) {
    super(new DeleteAdLoading());
    this.loads(GetRemovalForm, () => repository.getAdRemovalForm(adId), {
      during: () => new DeleteAdLoading(),
      done: (options) => new DeleteAdLoaded(options),
      failed: (error) => new DeleteFail(error),
    });
    this.sends(
      ConfirmDelete,
      ({ feedback: { rating, ...feedback } }) =>
        repository.deleteAd(adId, { ...feedback, rating: Math.ceil(rating * 2) }),
      {
        during: () => new DeleteAdLoaded(this.options, true),
        done: () => new AdDeleted(),
        failed: (error) => new DeleteAdLoaded(this.options, false, error),
      },
    );
    this.add(new GetRemovalForm());
  }

  private get options(): readonly DeleteOption[] {
    return this.state instanceof DeleteAdLoaded ? this.state.options : [];
  }
}
