import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { RefreshUser } from "@/app/session/authentication_event";
import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";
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
export class ActivateEmailBloc extends Bloc<SubmitEmail, ActivateEmailState> {
  constructor(
    private readonly session: AuthenticationBloc,
    private readonly repository = locate("repository"),
  ) {
    super(new InitialActivateEmailState());
    this.on(SubmitEmail, (event, emit) => this.activate(event, emit), sequential);
  }

  protected override onHandlerFailed(_: SubmitEmail, emit: Emit<ActivateEmailState>): void {
    emit(new InitialActivateEmailState());
  }

  private async activate({ email }: SubmitEmail, emit: Emit<ActivateEmailState>): Promise<void> {
    emit(new EmailActivating());
    try {
      await this.repository.activateEmailConfirmation(email);
      this.session.add(new RefreshUser());
      emit(new EmailActivated());
    } catch (error) {
      reportFailure(this, error);
      emit(new EmailActivationFailed(error));
      emit(new InitialActivateEmailState());
    }
  }
}
