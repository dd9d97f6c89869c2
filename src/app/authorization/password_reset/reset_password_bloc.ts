import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { LoggedIn } from "@/app/session/authentication_event";
import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";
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
export class ResetPasswordBloc extends Bloc<ConfirmReset, ResetPasswordState> {
  private isReset = false;

  constructor(
    private readonly session: AuthenticationBloc,
    private readonly token: string | undefined,
    private readonly repository = locate("repository"),
  ) {
    super(new InitialResetPasswordState());
    this.on(ConfirmReset, (event, emit) => this.reset(event, emit), sequential);
  }

  protected override onHandlerFailed(_: ConfirmReset, emit: Emit<ResetPasswordState>): void {
    emit(new InitialResetPasswordState());
  }

  private async reset(
    { email, password }: ConfirmReset,
    emit: Emit<ResetPasswordState>,
  ): Promise<void> {
    emit(new PasswordResetting());
    try {
      // The link works once: when only signing in failed, the new password is set already.
      if (!this.isReset) {
        await this.repository.resetPassword(email, this.token, password);
        this.isReset = true;
      }
      const { accessToken } = await this.repository.authenticate(password, email);
      this.session.add(new LoggedIn(accessToken, false));
      emit(new PasswordReset());
    } catch (error) {
      reportFailure(this, error);
      emit(new ResetFailed(error));
    }
  }
}
