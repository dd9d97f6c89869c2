import { RequestCubit } from "@/core/containers/request_cubit";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import type { UserPublicProfileCubit } from "./user_public_profile_cubit";

export class UpdateBioState extends Value {
  static override readonly toldOnce: News<UpdateBioState> = ["isBioUpdateSuccess", "error"];

  readonly isInProgress: boolean = false;
  readonly isBioUpdateSuccess?: boolean;
  readonly error?: ApiResponseException;
}

export class UpdateBioCubit extends RequestCubit<UpdateBioState> {
  readonly updateBio = this.sends((text: string) => this.repository.updateBio(text), {
    during: () => this.state.copyWith({ isInProgress: true }),
    done: (bio) => {
      this.profile.userBioUpdated(bio);
      return this.state.copyWith({ isInProgress: false, isBioUpdateSuccess: true });
    },
    failed: (error) => this.state.copyWith({ isInProgress: false, error }),
  });

  constructor(
    private readonly profile: UserPublicProfileCubit,
    private readonly repository: Pick<Repository, "updateBio"> = locate("repository"),
  ) {
    super(new UpdateBioState());
  }
}
