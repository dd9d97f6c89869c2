import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { LoggedIn } from "@/app/session/authentication_event";
import { RequestBloc } from "@/core/containers/request_bloc";
import type { Login } from "@/core/data/models/authentication";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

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
/** The new password is set, and its owner signed in. */
export class PasswordReset extends ResetPasswordState {}
export class ResetFailed extends ResetPasswordState {
  constructor(readonly exception: ApiResponseException) {
    super();
  }
}

/** Sets a new password with the token of an e-mailed link, and signs in. */
export class ResetPasswordBloc extends RequestBloc<ConfirmReset, ResetPasswordState> {
  /** The link works once: when only signing in failed, this one is set already. */
  private newPassword: string | undefined;

  constructor(
    session: AuthenticationBloc,
    private readonly token: string | undefined,
    private readonly repository = locate("repository"),
  ) {
    super(new InitialResetPasswordState());
    this.sends(ConfirmReset, (event) => this.reset(event), {
      during: () => new PasswordResetting(),
      done: ({ accessToken }) => {
        session.add(new LoggedIn(accessToken, false, "password_changed_log_in"));
        return new PasswordReset();
      },
      failed: (exception) => new ResetFailed(exception),
    });
  }

  private async reset({ email, password }: ConfirmReset): Promise<Login> {
    if (this.newPassword !== password) {
      await this.repository.resetPassword(email, this.token, password);
      this.newPassword = password;
    }
    return this.repository.authenticate(password, email);
  }
}
