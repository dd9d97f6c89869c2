import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { LoggedIn } from "@/app/session/authentication_event";
import {
  AuthenticationAuthenticated,
  AuthenticationError,
  type AuthenticationState,
} from "@/app/session/authentication_state";
import { RequestBloc } from "@/core/containers/request_bloc";
import type { SocialProvider } from "@/core/data/api/authentication_api";
import type { GatewayRedirect } from "@/core/data/models/authentication";
import { locate } from "@/core/locator";
import { settings } from "@/core/settings";
import type { Emit } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";
import { type News, Value } from "@/packages/equality/value";
import {
  type ApiResponseException,
  asResponseException,
} from "@/packages/zarnel_api/api_exception";
import { PlatformException } from "@/platform/platform_exception";
import { signInWithFacebook, signInWithGoogle, signInWithMicrosoft } from "@/platform/sign_in";
import { sessionStates } from "./session_states";

export abstract class LoginEvent extends Value {}
export class LoginButtonPressed extends LoginEvent {
  constructor(
    readonly email: string,
    readonly recaptchaToken?: string,
  ) {
    super();
  }
}
abstract class LoginWithProvider extends LoginEvent {}
export class LoginWithFacebook extends LoginWithProvider {}
export class LoginWithGoogle extends LoginWithProvider {}
export class LoginWithMicrosoft extends LoginWithProvider {}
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
  static override readonly toldOnce: News<LoginFailure> = ["error", "emailError", "passwordError"];

  readonly error?: string;
  readonly emailError?: string;
  readonly passwordError?: string;

  constructor(errors: Partial<Pick<LoginFailure, "error" | "emailError" | "passwordError">>) {
    super();
    Object.assign(this, errors);
  }
}
export class LoginSuccess extends LoginState {}

export class LoginBloc extends RequestBloc<LoginEvent, LoginState> {
  private isProviderAsked = false;

  constructor(
    private readonly session: AuthenticationBloc,
    private readonly repository = locate("repository"),
  ) {
    super(new LoginInitial(), sequential);
    this.sends(
      LoginButtonPressed,
      ({ email, recaptchaToken }) => repository.gatewayRedirect(email, recaptchaToken),
      {
        during: () => new LoginLoading(),
        done: (answer, { email }) => nextStep(answer, email),
        failed: (error, { email }) => refusal(error, email),
      },
    );
    this.on(LoginWithFacebook, (_, emit) => this.socialLogin("facebook", signInWithFacebook, emit));
    this.on(LoginWithGoogle, (_, emit) => this.socialLogin("google", signInWithGoogle, emit));
    this.on(LoginWithMicrosoft, () =>
      this.socialLogin("live", askMicrosoft, (state) => this.yieldState(state)),
    );
    this.on(LoginWithGoogleOneTap, () => {});
    this.on(YieldStateEvent, ({ state }, emit) => emit(state));
    this.follow(sessionStates(session), (state) => this.onAuthenticationStateChange(state));
  }

  /** The second tap of a double tap would have the provider ask once more after its answer. */
  override add(event: LoginEvent): void {
    if (event instanceof LoginWithProvider) {
      if (this.isProviderAsked) return;
      this.isProviderAsked = true;
    }
    super.add(event);
  }

  private onAuthenticationStateChange(state: AuthenticationState): void {
    if (state instanceof AuthenticationAuthenticated) this.yieldState(new LoginSuccess());
    // Whoever signs in on a page above this one learns the reason there.
    if (state instanceof AuthenticationError && this.state instanceof LoginLoading) {
      this.yieldState(new LoginFailure({ error: state.exception.message }));
    }
  }

  /** The state comes after those that are still on their way. */
  private yieldState(state: LoginState): void {
    this.add(new YieldStateEvent(state));
  }

  private async socialLogin(
    provider: SocialProvider,
    askForToken: () => Promise<string | undefined>,
    emit: Emit<LoginState>,
  ): Promise<void> {
    try {
      const token = await askForToken();
      if (this.isClosed) return; // Whoever has left the page, or signed in otherwise, doesn't want this any more.
      if (token === undefined) {
        if (provider === "facebook") emit(new LoginInitial());
        return; // cancelled
      }
      if (!token) throw new PlatformException("no_token", "something_went_wrong");
      emit(new LoginLoading());
      this.session.add(
        await LoggedIn.after(() => this.repository.socialLogin(token, provider), true),
      );
    } catch (error) {
      this.reportError(error);
      const { message } = error instanceof PlatformException ? error : asResponseException(error);
      emit(new LoginFailure({ error: message }));
    } finally {
      this.isProviderAsked = false;
    }
  }
}

const askMicrosoft = () =>
  signInWithMicrosoft({
    clientId: settings.microsoftClientId,
    redirectUri: locate("environment").keys.azureRedirectUri,
  });

function nextStep({ userExists, user, token }: GatewayRedirect, email: string): LoginState {
  if (userExists && user) return new LoginRedirectUserExists(user.name, email);
  if (token) return new LoginRedirectUserNotExists(token, email);
  return new LoginFailure({ error: "something_went_wrong" });
}

function refusal({ failure, message }: ApiResponseException, email: string): LoginState {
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
