import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { LoggedIn } from "@/app/session/authentication_event";
import { RequestBloc } from "@/core/containers/request_bloc";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { signsInWithNewPassword } from "../new_password";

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

export class RegisterBloc extends RequestBloc<SubmitRegistration, RegisterState> {
  constructor(
    session: AuthenticationBloc,
    { email, token, verificationCode }: AcceptedCode,
    repository = locate("repository"),
  ) {
    super(new InitialRegisterState());
    const signIn = signsInWithNewPassword(repository);
    const register = ({ name, password }: SubmitRegistration) =>
      signIn(email, password, () => repository.register(name, token, password, verificationCode));
    const registerAndLogIn = (event: SubmitRegistration) =>
      LoggedIn.after(() => register(event), false, "account_created_log_in");
    this.sends(SubmitRegistration, registerAndLogIn, {
      during: () => new RegisterSubmitting(),
      done: (loggedIn) => {
        session.add(loggedIn);
        return new RegisterComplete();
      },
      failed: (exception) => new RegisterFailure(exception),
    });
  }
}
