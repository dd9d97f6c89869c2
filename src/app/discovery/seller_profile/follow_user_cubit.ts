/*
 * Sends follow and unfollow requests for a seller and holds the follower count, its label and the
 * current choice. Both public methods go through one private method, which marks the state as
 * busy, waits for the answer and builds a new state from the server's numbers.
 */
import type { Followers } from "@/core/data/models/user";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { Cubit } from "@/packages/bloc/cubit";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class FollowUserState extends Value {
  /**
   * Not a constructor parameter, so a newly built state starts out idle.
   */
  readonly isFollowLoadInProgress: boolean = false;
  readonly error?: ApiResponseException;

  constructor(
    readonly followersCount: number,
    /** The server's own text for the number. */
    readonly followersIndication: string,
    readonly isFollowing: boolean,
  ) {
    super();
  }
}

type Follows = Pick<Repository, "followUser" | "unfollowUser">;

/** Whether the signed-in person follows a seller. */
export class FollowUserCubit extends Cubit<FollowUserState> {
  constructor(
    followersCount: number,
    followersIndication: string,
    isFollowing: boolean,
    private readonly repository: Follows = locate("repository"),
  ) {
    super(new FollowUserState(followersCount, followersIndication, isFollowing));
  }

  followUser(userId: string): Promise<void> {
    return this.change(true, () => this.repository.followUser(userId));
  }

  unfollowUser(userId: string): Promise<void> {
    return this.change(false, () => this.repository.unfollowUser(userId));
  }

  private async change(isFollowing: boolean, request: () => Promise<Followers>): Promise<void> {
    // A tap during a request is dropped, not queued. No await stands between this check and the
    // emit below, so two quick taps can't both get through.
    if (this.state.isFollowLoadInProgress) return;
    this.emit(this.state.copyWith({ isFollowLoadInProgress: true, error: undefined }));
    try {
      const { count, countLabel } = await request();
      this.emit(new FollowUserState(count, countLabel, isFollowing));
    } catch (error) {
      reportFailure(this, error);
      // The count and isFollowing are still the old ones, because they change only with a
      // successful answer.
      this.emit(this.state.copyWith({ error }));
    } finally {
      this.emit(this.state.copyWith({ isFollowLoadInProgress: false }));
    }
  }
}
