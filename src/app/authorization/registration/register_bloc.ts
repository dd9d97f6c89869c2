import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { LoggedIn } from "@/app/session/authentication_event";
import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class SubmitRegistration extends Value {
  constructor(
    readonly name: string,
    readonly password: string,
  ) {
    super();
  }
}

export abstract class RegisterState extends Value {}
export class InitialRegisterState extends RegisterState {}
export class RegisterSubmitting extends RegisterState {}
export class RegisterComplete extends RegisterState {}
export class RegisterFailure extends RegisterState {
  constructor(readonly exception: ApiResponseException) {
    super();
  }
}

export interface AcceptedCode {
  readonly email: string;
  readonly token: string;
  readonly verificationCode: string;
}

/** Makes the account of an e-mail address whose code was accepted, and signs in. */
export class RegisterBloc extends Bloc<SubmitRegistration, RegisterState> {
  private isRegistered = false;

  constructor(
    private readonly session: AuthenticationBloc,
    private readonly accepted: AcceptedCode,
    private readonly repository = locate("repository"),
  ) {
    super(new InitialRegisterState());
    this.on(SubmitRegistration, (event, emit) => this.register(event, emit), sequential);
  }

  protected override onHandlerFailed(_: SubmitRegistration, emit: Emit<RegisterState>): void {
    emit(new InitialRegisterState());
  }

  private async register(
    { name, password }: SubmitRegistration,
    emit: Emit<RegisterState>,
  ): Promise<void> {
    const { email, token, verificationCode } = this.accepted;
    emit(new RegisterSubmitting());
    try {
      // When only signing in failed, the account is there already.
      if (!this.isRegistered) {
        await this.repository.register(name, token, password, verificationCode);
        this.isRegistered = true;
      }
      const { accessToken } = await this.repository.authenticate(password, email);
      this.session.add(new LoggedIn(accessToken, false));
      emit(new RegisterComplete());
    } catch (error) {
      reportFailure(this, error);
      emit(new RegisterFailure(error));
    }
  }
}
