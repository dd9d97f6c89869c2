import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { LoggedIn } from "@/app/session/authentication_event";
import {
  AuthenticationAuthenticated,
  AuthenticationError,
} from "@/app/session/authentication_state";
import { RequestCubit } from "@/core/containers/request_cubit";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import { sessionStates } from "./session_states";

export abstract class PasswordState extends Value {}
export class PasswordInitial extends PasswordState {}
export class PasswordLoading extends PasswordState {}
export class PasswordFailure extends PasswordState {
  constructor(readonly error: string) {
    super();
  }
}
/** The server wants to start again with the e-mail address. */
export class GoBackToGatewayError extends PasswordState {}
export class PasswordSuccess extends PasswordState {}

const errors: Readonly<Record<string, string>> = {
  "user.authentication_failed": "wrong_password",
  "user.authentication_failed_email_does_not_exist": "email_not_exists",
};

export class PasswordCubit extends RequestCubit<PasswordState> {
  /** Signing in counts as under way until the session has begun. */
  readonly login = this.sends(
    (password: string) =>
      this.state instanceof PasswordLoading
        ? undefined
        : LoggedIn.after(() => this.repository.authenticate(password, this.email), true),
    {
      during: () => new PasswordLoading(),
      done: (loggedIn) => {
        this.session.add(loggedIn);
        return this.state;
      },
      failed: ({ failure: { code, message } }) => {
        if (code === "go_back_to_gateway") this.emit(new GoBackToGatewayError());
        return new PasswordFailure(errors[code] ?? message);
      },
    },
  );

  constructor(
    private readonly session: AuthenticationBloc,
    private readonly email: string,
    private readonly repository = locate("repository"),
  ) {
    super(new PasswordInitial());
    this.follow(sessionStates(session), (state) => {
      if (state instanceof AuthenticationAuthenticated) this.emit(new PasswordSuccess());
      if (state instanceof AuthenticationError && this.state instanceof PasswordLoading) {
        this.emit(new PasswordFailure(state.exception.message));
      }
    });
  }
}
