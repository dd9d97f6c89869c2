import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { LoggedIn } from "@/app/session/authentication_event";
import { RequestBloc } from "@/core/containers/request_bloc";
import type { Login } from "@/core/data/models/authentication";
import { locate } from "@/core/locator";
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
export class RegisterBloc extends RequestBloc<SubmitRegistration, RegisterState> {
  /** Of the account, once it is there: then only signing in is left to do. */
  private password: string | undefined;

  constructor(
    session: AuthenticationBloc,
    private readonly accepted: AcceptedCode,
    private readonly repository = locate("repository"),
  ) {
    super(new InitialRegisterState());
    this.sends(SubmitRegistration, (event) => this.register(event), {
      during: () => new RegisterSubmitting(),
      done: ({ accessToken }) => {
        session.add(new LoggedIn(accessToken, false, "account_created_log_in"));
        return new RegisterComplete();
      },
      failed: (exception) => new RegisterFailure(exception),
    });
  }

  private async register({ name, password }: SubmitRegistration): Promise<Login> {
    const { email, token, verificationCode } = this.accepted;
    if (this.password !== password) {
      await this.repository.register(name, token, password, verificationCode);
      this.password = password;
    }
    return this.repository.authenticate(password, email);
  }
}
