import { RequestCubit } from "@/core/containers/request_cubit";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class FollowUserState extends Value {
  static override readonly toldOnce: News<FollowUserState> = ["error"];

  readonly isFollowLoadInProgress: boolean = false;
  readonly error?: ApiResponseException;

  constructor(
    readonly followersCount: number,
    /** The server's own words for the number. */
    readonly followersIndication: string,
    readonly isFollowing: boolean,
  ) {
    super();
  }
}

type Follows = Pick<Repository, "followUser" | "unfollowUser" | "userFollowedUpdates">;

export class FollowUserCubit extends RequestCubit<FollowUserState> {
  followUser = () => this.change(true);
  unfollowUser = () => this.change(false);

  private readonly change = this.sends(
    (isFollowing: boolean) =>
      isFollowing
        ? this.repository.followUser(this.sellerId)
        : this.repository.unfollowUser(this.sellerId),
    {
      during: () => this.state.copyWith({ isFollowLoadInProgress: true }),
      done: ({ count, countLabel }, isFollowing) =>
        new FollowUserState(count, countLabel, isFollowing),
      failed: (error) => this.state.copyWith({ isFollowLoadInProgress: false, error }),
    },
  );

  constructor(
    private readonly sellerId: string,
    followersCount: number,
    followersIndication: string,
    isFollowing: boolean,
    private readonly repository: Follows = locate("repository"),
  ) {
    super(new FollowUserState(followersCount, followersIndication, isFollowing));
    this.follow(repository.userFollowedUpdates, ({ userId, followed }) => {
      if (userId === sellerId) this.emit(this.state.copyWith({ isFollowing: followed }));
    });
  }
}
