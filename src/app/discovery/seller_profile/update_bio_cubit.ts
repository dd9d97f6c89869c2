import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { Cubit } from "@/packages/bloc/cubit";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import type { UserPublicProfileCubit } from "./user_public_profile_cubit";

export class UpdateBioState extends Value {
  readonly isInProgress: boolean = false;
  readonly isBioUpdateSuccess: boolean = false;
  readonly error?: ApiResponseException;
}

export class UpdateBioCubit extends Cubit<UpdateBioState> {
  constructor(
    private readonly profile: UserPublicProfileCubit,
    private readonly repository: Pick<Repository, "updateBio"> = locate("repository"),
  ) {
    super(new UpdateBioState());
  }

  async updateBio(text: string): Promise<void> {
    if (this.state.isInProgress) return;
    this.emit(this.state.copyWith({ isInProgress: true, error: undefined }));
    try {
      this.profile.userBioUpdated(await this.repository.updateBio(text));
      this.emit(this.state.copyWith({ isBioUpdateSuccess: true }));
    } catch (error) {
      reportFailure(this, error);
      this.emit(this.state.copyWith({ error }));
    } finally {
      this.emit(this.state.copyWith({ isInProgress: false }));
    }
  }
}
