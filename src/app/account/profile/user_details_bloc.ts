import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { UserUpdated } from "@/app/session/authentication_event";
import { RequestBloc } from "@/core/containers/request_bloc";
import type { Place } from "@/core/data/models/place";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class UserDetailsEvent extends Value {}

export class UpdateUserDetails extends UserDetailsEvent {
  constructor(
    readonly name: string,
    readonly place: Place | undefined,
  ) {
    super();
  }
}

export abstract class UserDetailsState extends Value {}
export class InitialUserDetailsState extends UserDetailsState {}
export class UserDetailsSubmitting extends UserDetailsState {}
export class UserDetailsSubmitted extends UserDetailsState {}
export class UserDetailsError extends UserDetailsState {
  constructor(readonly exception: ApiResponseException) {
    super();
  }
}

export class UserDetailsBloc extends RequestBloc<UserDetailsEvent, UserDetailsState> {
  constructor(session: AuthenticationBloc, userId: string, repository = locate("repository")) {
    super(new InitialUserDetailsState());
    this.sends(
      UpdateUserDetails,
      ({ name, place }) => repository.updateUserDetails(name, place?.id),
      {
        during: () => new UserDetailsSubmitting(),
        done: ({ place }, { name }) => {
          session.add(new UserUpdated(userId, (user) => user.copyWith({ name, place })));
          return new UserDetailsSubmitted();
        },
        failed: (exception) => new UserDetailsError(exception),
      },
    );
  }
}
