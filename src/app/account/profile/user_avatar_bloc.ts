import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { UserUpdated } from "@/app/session/authentication_event";
import { RequestBloc } from "@/core/containers/request_bloc";
import type { Asset } from "@/core/data/media/asset";
import { locate } from "@/core/locator";
import { sequential } from "@/packages/bloc/transformers";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class UserAvatarEvent extends Value {
  constructor(readonly asset: Asset) {
    super();
  }
}

export class UploadAvatar extends UserAvatarEvent {}
export class UploadAvatarFromCamera extends UserAvatarEvent {}

export class UserAvatarState extends Value {
  static override readonly toldOnce: News<UserAvatarState> = ["error"];

  readonly isLoading: boolean = false;
  readonly error?: ApiResponseException;
}

/** A picture that is chosen meanwhile waits for its turn. */
export class UserAvatarBloc extends RequestBloc<UserAvatarEvent, UserAvatarState> {
  constructor(session: AuthenticationBloc, userId: string, repository = locate("repository")) {
    super(new UserAvatarState());
    this.on(
      UserAvatarEvent,
      ({ asset }, emit) =>
        this.asks(emit, () => repository.uploadAvatar(asset).finally(() => void asset.delete()), {
          during: () => new UserAvatarState().copyWith({ isLoading: true }),
          done: (avatar) => {
            session.add(new UserUpdated(userId, (user) => user.copyWith({ avatar })));
            return new UserAvatarState();
          },
          failed: (error) => new UserAvatarState().copyWith({ error }),
        }),
      sequential,
    );
  }
}
