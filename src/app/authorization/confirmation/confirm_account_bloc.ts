import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { RefreshUser } from "@/app/session/authentication_event";
import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class SubmitConfirmAccountToken extends Value {
  constructor(
    /** Empty for an account without one. */
    readonly password: string,
    readonly token: string | undefined,
  ) {
    super();
  }
}

export abstract class ConfirmAccountState extends Value {}
export class InitialConfirmAccountState extends ConfirmAccountState {}
export class ConfirmAccountLoading extends ConfirmAccountState {}
export class ConfirmAccountSuccess extends ConfirmAccountState {
  constructor(
    /** The listing to open now. */
    readonly adId: string | undefined,
  ) {
    super();
  }
}
export class ConfirmAccountFailed extends ConfirmAccountState {
  constructor(readonly exception: ApiResponseException) {
    super();
  }
}

/** Confirms the account with the token of an e-mailed link. */
export class ConfirmAccountBloc extends Bloc<SubmitConfirmAccountToken, ConfirmAccountState> {
  constructor(
    private readonly session: AuthenticationBloc,
    private readonly repository = locate("repository"),
  ) {
    super(new InitialConfirmAccountState());
    this.on(SubmitConfirmAccountToken, (event, emit) => this.confirm(event, emit), sequential);
  }

  protected override onHandlerFailed(
    _: SubmitConfirmAccountToken,
    emit: Emit<ConfirmAccountState>,
  ): void {
    emit(new InitialConfirmAccountState());
  }

  private async confirm(
    { password, token }: SubmitConfirmAccountToken,
    emit: Emit<ConfirmAccountState>,
  ): Promise<void> {
    emit(new ConfirmAccountLoading());
    try {
      const adId = await this.repository.confirmAccount(password, token);
      this.session.add(new RefreshUser());
      emit(new ConfirmAccountSuccess(adId));
    } catch (error) {
      reportFailure(this, error);
      emit(new ConfirmAccountFailed(error));
      emit(new InitialConfirmAccountState());
    }
  }
}
