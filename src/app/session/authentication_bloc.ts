import {
  BehaviorSubject,
  concatMap,
  filter,
  firstValueFrom,
  type Observable,
  partition,
  startWith,
  switchMap,
} from "rxjs";
import {
  type GlobalMessagesBloc,
  UserSignedIn,
  UserSignedOut,
} from "@/app/common/global_messages_bloc";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import type { Repository } from "@/core/data/repository/repository";
import type { UserRepository } from "@/core/data/user_repository";
import { locate } from "@/core/locator";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import type { Transformer } from "@/packages/bloc/transformers";
import type { RefusedRequest } from "@/packages/zarnel_api/access_token";
import {
  type ApiResponseException,
  asResponseException,
  UnauthorizedFailure,
} from "@/packages/zarnel_api/api_exception";
import { removeBadge } from "@/platform/badge";
import { connectivity } from "@/platform/connectivity";
import { dismissMessages } from "@/platform/push_messages";
import { signOutOfProviders } from "@/platform/sign_in";
import { beginTurn, isTurnOver } from "@/platform/turn";
import {
  ActivateBuyer,
  AppStarted,
  type AuthenticationEvent,
  Handover,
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
import { forgetFormerPushToken, forgetPushToken } from "./push_token";

const day = 24 * 60 * 60 * 1000;

const isTooLate = (event: unknown) => event instanceof Handover && event.isTooLate;

/** One event after the other, their requests included. "Log out" waits for none: what runs or waits by then is over. */
const untilLogOut: Transformer = (events, run) => {
  const timely = events.pipe(filter((event) => !isTooLate(event)));
  const [logOuts, others] = partition(timely, (event) => event instanceof LoggedOut);
  return logOuts.pipe(
    startWith(undefined),
    switchMap((logOut) => (logOut ? others.pipe(startWith(logOut)) : others).pipe(concatMap(run))),
  );
};

export class AuthenticationBloc extends Bloc<AuthenticationEvent, AuthenticationState> {
  private followsConnectivity = false;
  /** The server is being asked whether the session still holds. */
  private readonly isDoubted = new BehaviorSubject(false);
  /** When the server last knew the person. */
  private confirmedAt = 0;
  private refusedPushToken?: string;

  constructor(
    private readonly notifications: NotificationsBloc,
    private readonly globalMessages: GlobalMessagesBloc,
    private readonly repository: Repository = locate("repository"),
    private readonly users: UserRepository = locate("userRepository"),
    private readonly online: Observable<boolean> = connectivity,
  ) {
    super(new AuthenticationUninitialized(), untilLogOut);
    this.on(AppStarted, (_, emit) => this.restore(emit));
    this.on(LoggedIn, (event, emit) => this.signIn(event, emit));
    this.on(LoggedOut, ({ isSilent }, emit) =>
      this.signOut(emit, isSilent ? undefined : "user_was_signed_out", true),
    );
    this.on(RefreshUser, (_, emit) =>
      this.refreshUser(emit).finally(() => this.isDoubted.next(false)),
    );
    this.on(RefreshIndicators, (_, emit) => this.refreshIndicators(emit));
    this.on(NotificationTokenChanged, (event) => this.uploadPushToken(event));
    this.on(UserUpdated, ({ userId, update }, emit) => {
      if (this.user?.id === userId) emit(new AuthenticationAuthenticated(update(this.user)));
    });
    this.on(ActivateBuyer, (_, emit) => this.activateBuyer(emit));
    this.onNotificationsStateChange(notifications.state);
    this.follow(notifications.stream, (state) => this.onNotificationsStateChange(state));
    this.follow(repository.refusedRequests, (refusal) => this.onRefusal(refusal));
    this.add(new AppStarted());
  }

  private get user(): AuthenticatedUser | undefined {
    return this.state.user;
  }

  private async restore(emit: Emit<AuthenticationState>): Promise<void> {
    const remembered = await this.users.getStoredUser();
    if (remembered) {
      emit(new AuthenticationAuthenticated(remembered.copyWith({ isFromLocalStorage: true })));
    }
    const hasToken = await this.repository.hasToken().catch((error) => this.reportError(error));
    if (!hasToken) {
      // A vault that fails tells nothing of the session: it is asked again once the device is online.
      if (hasToken === undefined && remembered) this.followConnectivity();
      else emit(new AuthenticationUnauthenticated());
      await this.attempt(forgetFormerPushToken);
      return;
    }
    // A server in trouble is no reason to sign anyone out, only one that refuses the token.
    const error = await this.loadUser(emit);
    if (error && (!remembered || error instanceof UnauthorizedFailure)) {
      await this.giveUp(error, emit, "session_ended");
    }
  }

  private async signIn(event: LoggedIn, emit: Emit<AuthenticationState>): Promise<void> {
    if (event.isTooLate) return; // Somebody else's came first.
    const { token, greetUser, achieved } = event;
    beginTurn();
    emit(new AuthenticationLoading());
    this.refusedPushToken = undefined;
    // A link in a mail signs people in on a device where somebody still is: another person, or the same.
    if (await this.users.getStoredUser()) await this.forgetSession();
    const error = (await this.keepToken(token)) ?? (await this.loadUser(emit));
    if (error) await this.giveUp(error, emit, achieved);
    else if (greetUser && this.user) this.globalMessages.add(new UserSignedIn(this.user.name));
  }

  /** Gives the failure, if the device's vault doesn't take the token. */
  private async keepToken(token?: string): Promise<ApiResponseException | undefined> {
    try {
      await this.repository.persistToken(token);
      return undefined;
    } catch (error) {
      this.reportError(error);
      return asResponseException(error);
    }
  }

  private async refreshUser(emit: Emit<AuthenticationState>): Promise<void> {
    if (!(await this.repository.hasToken())) {
      // Somebody whose token is lost is no longer signed in.
      return this.user && this.signOut(emit, "session_ended");
    }
    const error = await this.loadUser(emit);
    if (error instanceof UnauthorizedFailure) await this.giveUp(error, emit, "session_ended");
  }

  /**
   * A refused request may have been somebody else's business, such as a saved search that isn't one's
   * own. Whether the session has ended, "/me" tells, once for all that were refused.
   */
  private onRefusal({ sentAt }: RefusedRequest): void {
    if (!this.user || this.isDoubted.value || sentAt < this.confirmedAt) return;
    this.isDoubted.next(true);
    this.add(new RefreshUser());
  }

  /** Whether somebody is signed in. Of whoever was refused this is known once the server has been asked. */
  async isSignedIn(): Promise<boolean> {
    await firstValueFrom(this.isDoubted.pipe(filter((isDoubted) => !isDoubted)));
    return this.user !== undefined;
  }

  /** Asks for the whole record of a person of whom there is only what the device keeps; ends with the answer. */
  async completeUser(): Promise<void> {
    this.isDoubted.next(true);
    this.add(new RefreshUser());
    await this.isSignedIn();
  }

  private activateBuyer(emit: Emit<AuthenticationState>): void {
    if (this.user && !this.user.isBuyer)
      emit(new AuthenticationAuthenticated(this.user.copyWith({ isBuyer: true })));
  }

  /** Gives the failure, if the user's record couldn't be had. Nobody asks for it any more after "Log out". */
  private async loadUser(
    emit: Emit<AuthenticationState>,
  ): Promise<ApiResponseException | undefined> {
    const isWanted = this.users.expectAnswer();
    try {
      const user = await this.repository.getUserRecord();
      if (!isWanted()) return undefined;
      emit(new AuthenticationAuthenticated(user));
      this.confirmedAt = performance.now();
      this.attempt(removeBadge);
      this.notifications.add(new RequestNotificationPermission());
    } catch (error) {
      if (!isWanted()) return undefined;
      this.reportError(error);
      return asResponseException(error);
    } finally {
      this.followConnectivity();
    }
  }

  /** The pages hear the reason first. Where it isn't theirs to tell, there is a message. */
  private async giveUp(
    error: ApiResponseException,
    emit: Emit<AuthenticationState>,
    message: string | undefined,
  ): Promise<void> {
    emit(new AuthenticationError(error));
    await this.signOut(emit, message);
  }

  /** Once the server can be reached, a session that was restored without it is restored again, and one that ended without it is ended. */
  private followConnectivity(): void {
    if (this.followsConnectivity || this.isClosed) return;
    this.followsConnectivity = true;
    this.follow(this.online, (isOnline) => {
      if (!isOnline) return;
      if (!this.user) void this.attempt(forgetFormerPushToken);
      else if (this.user.isFromLocalStorage) this.add(new AppStarted());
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
      this.reportError(error);
      if (error instanceof UnauthorizedFailure) await this.giveUp(error, emit, "session_ended");
    }
  }

  /** The device forgets at once. The server hears of it afterwards, if it can be reached. */
  private async signOut(
    emit: Emit<AuthenticationState>,
    message?: string,
    hasLeft = false,
  ): Promise<void> {
    if (hasLeft && !isTurnOver()) beginTurn();
    emit(new AuthenticationLoading());
    this.isDoubted.next(false);
    const pushToken = await this.users.getFcmToken();
    // The request bears the token of this moment, which is forgotten next.
    void this.attempt(() => this.repository.logout(pushToken));
    await this.forgetSession();
    this.users.forgetPerson();
    const signedOut = new AuthenticationUnauthenticated(hasLeft);
    emit(signedOut);
    if (hasLeft) void this.attempt(() => this.users.forgetUnfinished());
    if (this.state !== signedOut) return;
    if (message) this.globalMessages.add(new UserSignedOut(message));
    this.notifications.add(new InvalidateToken());
    void this.attempt(signOutOfProviders);
  }

  private async forgetSession(): Promise<void> {
    const { repository, users } = this;
    // Deleting the push token takes a connection. The next person's waits for it.
    if (!isTurnOver()) void this.attempt(forgetPushToken);
    const steps = [
      () => repository.deleteToken(),
      () => repository.deleteUserRecord(),
      () => users.deleteFcmToken(),
      removeBadge,
      dismissMessages,
    ];
    await Promise.all(steps.map((step) => this.attempt(step)));
  }

  private async attempt(step: () => Promise<unknown>): Promise<void> {
    try {
      await step();
    } catch (error) {
      this.reportError(error);
    }
  }

  /** The server forgets tokens that it hasn't heard of for long, so a known one is sent again now and then. */
  private async uploadPushToken({ token }: NotificationTokenChanged): Promise<void> {
    if (!this.user || !token || token === this.refusedPushToken) return;
    const uploaded = await this.users.getFcmToken();
    const uploadedAt = await this.users.getFcmTokenTouchedAt();
    const isFresh = uploadedAt && Date.now() - uploadedAt.getTime() < 8 * day;
    if (uploaded === token && isFresh) return;
    const isWanted = this.users.expectAnswer();
    try {
      await this.repository.storeFcmToken(token);
      if (isWanted() && !this.isClosed) await this.users.persistFcmToken(token);
    } catch (error) {
      this.reportError(error);
      // After a refusal the person is asked for again, which leads back here.
      if (error instanceof UnauthorizedFailure) this.refusedPushToken = token;
    }
  }

  private onNotificationsStateChange({ data, token }: NotificationsState): void {
    if (!this.user) return;
    if (data?.event === "user_updated") this.add(new RefreshUser());
    if (data?.event === "update_notif_token") this.add(new NotificationTokenChanged(token));
  }
}
