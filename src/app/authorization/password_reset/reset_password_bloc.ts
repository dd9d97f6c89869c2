import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { LoggedIn } from "@/app/session/authentication_event";
import { RequestBloc } from "@/core/containers/request_bloc";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { signsInWithNewPassword } from "../new_password";

export class ConfirmReset extends Value {
  constructor(
    readonly email: string,
    readonly password: string,
  ) {
    super();
  }
}

export abstract class ResetPasswordState extends Value {}
export class InitialResetPasswordState extends ResetPasswordState {}
export class PasswordResetting extends ResetPasswordState {}
export class PasswordReset extends ResetPasswordState {}
export class ResetFailed extends ResetPasswordState {
  constructor(readonly exception: ApiResponseException) {
    super();
  }
}

export class ResetPasswordBloc extends RequestBloc<ConfirmReset, ResetPasswordState> {
  constructor(
    session: AuthenticationBloc,
    token: string | undefined,
    repository = locate("repository"),
  ) {
    super(new InitialResetPasswordState());
    const signIn = signsInWithNewPassword(repository);
    const reset = ({ email, password }: ConfirmReset) =>
      signIn(email, password, () => repository.resetPassword(email, token, password));
    const resetAndLogIn = (event: ConfirmReset) =>
      LoggedIn.after(() => reset(event), false, "password_changed_log_in");
    this.sends(ConfirmReset, resetAndLogIn, {
      during: () => new PasswordResetting(),
      done: (loggedIn) => {
        session.add(loggedIn);
        return new PasswordReset();
      },
      failed: (exception) => new ResetFailed(exception),
    });
  }
}
