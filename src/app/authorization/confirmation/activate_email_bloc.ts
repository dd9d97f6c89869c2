import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { RefreshUser } from "@/app/session/authentication_event";
import { RequestBloc } from "@/core/containers/request_bloc";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class SubmitEmail extends Value {
  constructor(readonly email: string) {
    super();
  }
}

export abstract class ActivateEmailState extends Value {}
export class InitialActivateEmailState extends ActivateEmailState {}
export class EmailActivating extends ActivateEmailState {}
export class EmailActivated extends ActivateEmailState {}
export class EmailActivationFailed extends ActivateEmailState {
  constructor(readonly exception: ApiResponseException) {
    super();
  }
}

/** Gives an account without an e-mail address one, which is then to be confirmed. */
export class ActivateEmailBloc extends RequestBloc<SubmitEmail, ActivateEmailState> {
  constructor(session: AuthenticationBloc, repository = locate("repository")) {
    super(new InitialActivateEmailState());
    this.sends(SubmitEmail, ({ email }) => repository.activateEmailConfirmation(email), {
      during: () => new EmailActivating(),
      done: () => {
        session.add(new RefreshUser());
        return new EmailActivated();
      },
      failed: (exception) => new EmailActivationFailed(exception),
    });
  }
}
