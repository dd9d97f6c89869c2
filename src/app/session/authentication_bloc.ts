import type { Observable } from "rxjs";
import {
  type GlobalMessagesBloc,
  UserSignedIn,
  UserSignedOut,
} from "@/app/common/global_messages_bloc";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import type { Repository } from "@/core/data/repository/repository";
import type { UserRepository } from "@/core/data/user_repository";
import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";
import {
  type ApiResponseException,
  UnauthorizedFailure,
} from "@/packages/zarnel_api/api_exception";
import { removeBadge } from "@/platform/badge";
import { connectivity } from "@/platform/connectivity";
import { signOutOfProviders } from "@/platform/sign_in";
import {
  ActivateBuyer,
  AppStarted,
  AuthenticationEvent,
  LoggedIn,
  LoggedOut,
  NotificationTokenChanged,
  RefreshIndicators,
  RefreshUser,
  UserUpdated,
} from "./authentication_event";
import {
  AuthenticationAuthenticated,
  AuthenticationError,
  AuthenticationLoading,
  type AuthenticationState,
  AuthenticationUnauthenticated,
  AuthenticationUninitialized,
} from "./authentication_state";
import {
  InvalidateToken,
  type NotificationsBloc,
  type NotificationsState,
  RequestNotificationPermission,
} from "./notifications_bloc";

const day = 24 * 60 * 60 * 1000;

/** Who is signed in. Its events run strictly one after the other, their requests included. */
export class AuthenticationBloc extends Bloc<AuthenticationEvent, AuthenticationState> {
  private followsConnectivity = false;
  private isSigningOut = false;

  constructor(
    private readonly notifications: NotificationsBloc,
    private readonly globalMessages: GlobalMessagesBloc,
    private readonly repository: Repository = locate("repository"),
    private readonly users: UserRepository = locate("userRepository"),
    private readonly online: Observable<boolean> = connectivity,
  ) {
    super(new AuthenticationUninitialized());
    this.on(AuthenticationEvent, (event, emit) => this.handle(event, emit), sequential);
    this.onNotificationsStateChange(notifications.state);
    this.follow(notifications.stream, (state) => this.onNotificationsStateChange(state));
    this.add(new AppStarted());
  }

  /** A sign-out that waits for the server when the site or the language changes is ended here. */
  override close(): void {
    super.close();
    if (this.isSigningOut) void this.forgetSession();
  }

  private handle(event: AuthenticationEvent, emit: Emit<AuthenticationState>) {
    if (event instanceof AppStarted) return this.restore(emit);
    if (event instanceof LoggedIn) return this.signIn(event, emit);
    if (event instanceof LoggedOut) return this.signOut(emit);
    if (event instanceof RefreshUser) return this.refreshUser(emit);
    if (event instanceof RefreshIndicators) return this.refreshIndicators(emit);
    if (event instanceof NotificationTokenChanged) return this.uploadPushToken(event);
    if (event instanceof UserUpdated) emit(new AuthenticationAuthenticated(event.updatedUser));
    if (event instanceof ActivateBuyer && this.user && !this.user.isBuyer) {
      emit(new AuthenticationAuthenticated(this.user.copyWith({ isBuyer: true })));
    }
  }

  private get user(): AuthenticatedUser | undefined {
    return this.state.user;
  }

  private async restore(emit: Emit<AuthenticationState>): Promise<void> {
    const remembered = await this.users.getStoredUser();
    if (remembered) {
      emit(new AuthenticationAuthenticated(remembered.copyWith({ isFromLocalStorage: true })));
    }
    if (!(await this.repository.hasToken())) {
      emit(new AuthenticationUnauthenticated());
      return;
    }
    // A server in trouble is no reason to sign anyone out, only one that refuses the token.
    const error = await this.loadUser(emit);
    if (error && (!remembered || error instanceof UnauthorizedFailure)) this.giveUp(error, emit);
  }

  private async signIn({ token, greetUser }: LoggedIn, emit: Emit<AuthenticationState>) {
    emit(new AuthenticationLoading());
    // Without a connection it would stand in for the new person's.
    await this.repository.deleteUserRecord();
    await this.repository.persistToken(token);
    const error = await this.loadUser(emit);
    if (error) this.giveUp(error, emit);
    else if (greetUser && this.user) this.globalMessages.add(new UserSignedIn(this.user.name));
  }

  private async refreshUser(emit: Emit<AuthenticationState>): Promise<void> {
    if (!(await this.repository.hasToken())) return;
    const error = await this.loadUser(emit);
    if (error instanceof UnauthorizedFailure) this.giveUp(error, emit);
  }

  /** Gives the failure, if the user's record couldn't be had. */
  private async loadUser(
    emit: Emit<AuthenticationState>,
  ): Promise<ApiResponseException | undefined> {
    try {
      emit(new AuthenticationAuthenticated(await this.repository.getUserRecord()));
      this.attempt(removeBadge);
      this.notifications.add(new RequestNotificationPermission());
    } catch (error) {
      reportFailure(this, error);
      return error;
    } finally {
      this.followConnectivity();
    }
  }

  private giveUp(error: ApiResponseException, emit: Emit<AuthenticationState>): void {
    emit(new AuthenticationError(error));
    this.add(new LoggedOut());
  }

  /** A session that was restored without the server is restored again once it can be reached. */
  private followConnectivity(): void {
    if (this.followsConnectivity || this.isClosed) return;
    this.followsConnectivity = true;
    this.follow(this.online, (isOnline) => {
      if (isOnline && this.user?.isFromLocalStorage) this.add(new AppStarted());
    });
  }

  private async refreshIndicators(emit: Emit<AuthenticationState>): Promise<void> {
    if (!(await this.repository.hasToken())) return;
    // The server can be reached now, so the whole record is had instead.
    if (this.user?.isFromLocalStorage) return this.restore(emit);
    try {
      const indicators = await this.repository.getUserIndicators();
      if (this.user) emit(new AuthenticationAuthenticated(this.user.copyWith({ indicators })));
    } catch (error) {
      reportFailure(this, error);
      if (error instanceof UnauthorizedFailure) this.giveUp(error, emit);
    }
  }

  private async signOut(emit: Emit<AuthenticationState>): Promise<void> {
    emit(new AuthenticationLoading());
    this.isSigningOut = true;
    await this.attempt(() => this.repository.logout());
    if (this.isClosed) return;
    await this.forgetSession();
    this.isSigningOut = false;
    this.globalMessages.add(new UserSignedOut());
    this.notifications.add(new InvalidateToken());
    emit(new AuthenticationUnauthenticated());
    await this.attempt(signOutOfProviders);
  }

  private async forgetSession(): Promise<void> {
    await this.attempt(() => this.repository.deleteToken());
    await this.attempt(() => this.repository.deleteQueries());
    await this.attempt(() => this.repository.deleteUserRecord());
  }

  /** A step whose failure is reported and stops nothing. */
  private async attempt(step: () => Promise<unknown>): Promise<void> {
    try {
      await step();
    } catch (error) {
      this.reportError(error);
    }
  }

  /** The server forgets tokens that it hasn't heard of for long, so a known one is sent again now and then. */
  private async uploadPushToken({ token }: NotificationTokenChanged): Promise<void> {
    if (!this.user || !token) return;
    const uploaded = await this.users.getFcmToken();
    const uploadedAt = await this.users.getFcmTokenTouchedAt();
    const isFresh = uploadedAt && Date.now() - uploadedAt.getTime() < 8 * day;
    if (uploaded === token && isFresh) return;
    await this.attempt(async () => {
      await this.repository.storeFcmToken(token);
      if (!this.isClosed) await this.users.persistFcmToken(token);
    });
  }

  private onNotificationsStateChange({ data, token }: NotificationsState): void {
    if (!this.user) return;
    if (data?.event === "user_updated") this.add(new RefreshUser());
    if (data?.event === "update_notif_token") this.add(new NotificationTokenChanged(token));
  }
}
