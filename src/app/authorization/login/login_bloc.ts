import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { LoggedIn } from "@/app/session/authentication_event";
import {
  AuthenticationAuthenticated,
  AuthenticationError,
  type AuthenticationState,
  AuthenticationUnauthenticated,
} from "@/app/session/authentication_state";
import { sessionStates } from "@/app/session/session_states";
import type { SocialProvider } from "@/core/data/api/authentication_api";
import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { settings } from "@/core/settings";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";
import { Value } from "@/packages/equality/value";
import { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { PlatformException } from "@/platform/platform_exception";
import { signInWithFacebook, signInWithGoogle, signInWithMicrosoft } from "@/platform/sign_in";

export abstract class LoginEvent extends Value {}
export class LoginButtonPressed extends LoginEvent {
  constructor(
    readonly email: string,
    readonly recaptchaToken?: string,
  ) {
    super();
  }
}
export class LoginWithFacebook extends LoginEvent {}
export class LoginWithGoogle extends LoginEvent {}
export class LoginWithMicrosoft extends LoginEvent {}
/** Announced by the page where the configuration allows it; signing in works the same without. */
export class LoginWithGoogleOneTap extends LoginEvent {}
export class YieldStateEvent extends LoginEvent {
  constructor(readonly state: LoginState) {
    super();
  }
}

export abstract class LoginState extends Value {}
export class LoginInitial extends LoginState {}
export class LoginLoading extends LoginState {}
/** The address has an account: its password comes next. */
export class LoginRedirectUserExists extends LoginState {
  constructor(
    readonly name: string,
    readonly email: string,
  ) {
    super();
  }
}
/** The address is new: the code that was sent to it comes next. */
export class LoginRedirectUserNotExists extends LoginState {
  constructor(
    readonly token: string,
    readonly email: string,
  ) {
    super();
  }
}
export class RecaptchaIsRequired extends LoginState {
  constructor(readonly email: string) {
    super();
  }
}
export class LoginFailure extends LoginState {
  readonly error?: string;
  readonly emailError?: string;
  readonly passwordError?: string;

  constructor(errors: Partial<Pick<LoginFailure, "error" | "emailError" | "passwordError">>) {
    super();
    Object.assign(this, errors);
  }
}
export class LoginSuccess extends LoginState {}

/** Finds out what an e-mail address needs to sign in, and signs in through other services. */
export class LoginBloc extends Bloc<LoginEvent, LoginState> {
  private sessionError: ApiResponseException | undefined;

  constructor(
    private readonly session: AuthenticationBloc,
    private readonly repository = locate("repository"),
  ) {
    super(new LoginInitial());
    this.on(LoginEvent, (event, emit) => this.handle(event, emit), sequential);
    this.follow(sessionStates(session), (state) => this.onAuthenticationStateChange(state));
  }

  private onAuthenticationStateChange(state: AuthenticationState): void {
    if (state instanceof AuthenticationAuthenticated) this.yieldState(new LoginSuccess());
    if (state instanceof AuthenticationError) this.sessionError = state.exception;
    // Told after the sign-out that follows the error, whose own message would hide the reason.
    // While the password page is in front, it tells the reason itself.
    if (state instanceof AuthenticationUnauthenticated && this.sessionError) {
      const { message } = this.sessionError;
      this.sessionError = undefined;
      if (this.state instanceof LoginRedirectUserExists) return;
      this.yieldState(new LoginFailure({ error: message }));
    }
  }

  /** The same failure may come twice in a row, and is told twice. */
  protected override isSameState(previous: LoginState, next: LoginState): boolean {
    return !(next instanceof LoginFailure) && super.isSameState(previous, next);
  }

  protected override onHandlerFailed(): void {
    this.yieldState(new LoginInitial());
  }

  /** The state comes after those that are still on their way. */
  private yieldState(state: LoginState): void {
    this.add(new YieldStateEvent(state));
  }

  private async handle(event: LoginEvent, emit: Emit<LoginState>): Promise<void> {
    if (event instanceof YieldStateEvent) emit(event.state);
    else if (event instanceof LoginButtonPressed) await this.askGateway(event, emit);
    else if (event instanceof LoginWithFacebook) await this.loginWithFacebook(emit);
    else if (event instanceof LoginWithGoogle) await this.loginWithGoogle(emit);
    else if (event instanceof LoginWithMicrosoft) await this.loginWithMicrosoft(emit);
  }

  private async askGateway(
    { email, recaptchaToken }: LoginButtonPressed,
    emit: Emit<LoginState>,
  ): Promise<void> {
    emit(new LoginLoading());
    try {
      const { userExists, user, token } = await this.repository.gatewayRedirect(
        email,
        recaptchaToken,
      );
      if (userExists && user) emit(new LoginRedirectUserExists(user.name, email));
      else if (token) emit(new LoginRedirectUserNotExists(token, email));
      else emit(new LoginFailure({ error: "something_went_wrong" }));
    } catch (error) {
      reportFailure(this, error);
      emit(stateOf(error, email));
    }
  }

  private async loginWithFacebook(emit: Emit<LoginState>): Promise<void> {
    try {
      const token = await signInWithFacebook();
      if (!token) return emit(new LoginInitial());
      emit(new LoginLoading());
      await this.socialLogin(token, "facebook");
    } catch (error) {
      if (!isExpected(error)) throw error;
      this.reportError(error);
      emit(new LoginFailure({ error: error.message }));
    }
  }

  private async loginWithGoogle(emit: Emit<LoginState>): Promise<void> {
    try {
      const token = await signInWithGoogle();
      if (token === undefined) return;
      if (!token) throw new PlatformException("no_token", "something_went_wrong");
      emit(new LoginLoading());
      await this.socialLogin(token, "google");
    } catch (error) {
      this.reportError(error);
      emit(new LoginFailure({ error: isExpected(error) ? error.message : "something_went_wrong" }));
    }
  }

  private async loginWithMicrosoft(emit: Emit<LoginState>): Promise<void> {
    const { azureRedirectUri: redirectUri } = locate("environment").keys;
    try {
      const token = await signInWithMicrosoft({
        clientId: settings.microsoftClientId,
        redirectUri,
      });
      this.yieldState(new LoginLoading());
      await this.socialLogin(token, "live");
    } catch (error) {
      if (!isExpected(error)) throw error;
      this.reportError(error);
      const failure = new LoginFailure({ error: error.message });
      if (error instanceof PlatformException) emit(failure);
      else this.yieldState(failure);
    }
  }

  private async socialLogin(token: string, provider: SocialProvider): Promise<void> {
    const { accessToken } = await this.repository.socialLogin(token, provider);
    this.session.add(new LoggedIn(accessToken, true));
  }
}

const isExpected = (error: unknown): error is ApiResponseException | PlatformException =>
  error instanceof ApiResponseException || error instanceof PlatformException;

function stateOf({ failure, message }: ApiResponseException, email: string): LoginState {
  switch (failure.code) {
    case "user.authentication_failed":
      return new LoginFailure({ passwordError: "wrong_password" });
    case "user.authentication_failed_email_does_not_exist":
      return new LoginFailure({ emailError: "email_not_exists" });
    case "captcha_failed":
      return new RecaptchaIsRequired(email);
    default:
      return new LoginFailure({ error: message });
  }
}
