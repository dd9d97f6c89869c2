import type { Observable } from "rxjs";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import type { Pusher, RealtimeChannel } from "@/core/realtime/pusher";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";
import { Value } from "@/packages/equality/value";
import { int, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { type LifecycleState, lifecycle } from "@/platform/lifecycle";
import type { AuthenticationBloc } from "./authentication_bloc";
import { RefreshIndicators } from "./authentication_event";
import {
  AuthenticationAuthenticated,
  type AuthenticationState,
  AuthenticationUnauthenticated,
} from "./authentication_state";

export abstract class PusherEvent extends Value {}
export class PusherAuthenticatedUser extends PusherEvent {
  constructor(readonly user: AuthenticatedUser) {
    super();
  }
}
export class PusherDisconnect extends PusherEvent {}
export class PusherConnectionStateChange extends PusherEvent {
  constructor(readonly connectionState: string) {
    super();
  }
}
/** The event changes nothing, but the way to an error report shows it. */
export class PusherConnectionStateError extends PusherEvent {
  constructor(readonly message: string) {
    super();
  }
}
export class UnreadConversationsChanged extends PusherEvent {
  constructor(
    readonly unreadConversations?: number,
    readonly conversationId?: string,
  ) {
    super();
  }
}
export class AppPaused extends PusherEvent {}
export class AppResumed extends PusherEvent {}

export class PusherState extends Value {
  readonly user?: AuthenticatedUser;
  readonly unreadConversations: number = 0;
  readonly userChannel?: RealtimeChannel;
  readonly connectionState?: string;
  readonly lastMessageConversationId?: string;
  /** Grows with each message, also where the other numbers stay, and once there may have been some that nobody heard. */
  readonly notices: number = 0;
}

class UserNotice extends record({
  unreadConversations: int().key("unreadConversations").opt(),
  conversationId: text().key("conversationId").opt(),
}) {}

export class PusherBloc extends Bloc<PusherEvent, PusherState> {
  private mayHaveMissed = false;
  private isInFront = true;

  constructor(
    private readonly authentication: AuthenticationBloc,
    private readonly pusher: Pusher = locate("pusher"),
    private readonly repository: Pick<Repository, "getToken"> = locate("repository"),
    appLifecycle: Observable<LifecycleState> = lifecycle,
  ) {
    super(new PusherState(), sequential);
    this.on(PusherAuthenticatedUser, ({ user }, emit) => this.onUser(user, emit));
    this.on(PusherDisconnect, (_, emit) => this.onSignedOut(emit));
    this.on(PusherConnectionStateChange, (event, emit) => this.onConnection(event, emit));
    this.on(PusherConnectionStateError, () => {}); // the log tells of it
    this.on(UnreadConversationsChanged, (event, emit) => this.count(event, emit));
    this.on(AppPaused, (_, emit) => this.onPaused(emit));
    this.on(AppResumed, (_, emit) => this.onResumed(emit));
    this.follow(pusher.connectionStates, (state) =>
      this.add(new PusherConnectionStateChange(state)),
    );
    this.follow(pusher.connectionErrors, (error) =>
      this.add(new PusherConnectionStateError(error)),
    );
    this.follow(appLifecycle, (state) => {
      if (state === "paused") this.add(new AppPaused());
      if (state === "resumed") this.add(new AppResumed());
    });
    this.listenOnAuthentication(authentication.state);
    this.follow(authentication.stream, (state) => this.listenOnAuthentication(state));
  }

  override close(): void {
    super.close();
    this.disconnect();
  }

  private listenOnAuthentication(state: AuthenticationState): void {
    if (state instanceof AuthenticationAuthenticated) {
      this.add(new PusherAuthenticatedUser(state.user));
    } else if (state instanceof AuthenticationUnauthenticated) {
      this.add(new PusherDisconnect());
    }
  }

  private async onUser(user: AuthenticatedUser, emit: Emit<PusherState>): Promise<void> {
    const { state } = this;
    // A change of something else brings the record's old numbers along.
    const isCounted = user.indicators !== state.user?.indicators;
    const { unreadConversations = state.unreadConversations } = isCounted ? user.indicators : state;
    emit(state.copyWith({ user, unreadConversations }));
    if (user.id !== state.user?.id || !this.pusher.isWanted) await this.connect(user, emit);
  }

  private onSignedOut(emit: Emit<PusherState>): void {
    this.disconnect();
    emit(new PusherState());
  }

  private onConnection(
    { connectionState }: PusherConnectionStateChange,
    emit: Emit<PusherState>,
  ): void {
    this.mayHaveMissed ||= connectionState === "unavailable";
    emit(this.state.copyWith({ connectionState }));
  }

  private count(
    { unreadConversations, conversationId }: UnreadConversationsChanged,
    emit: Emit<PusherState>,
  ): void {
    const { state } = this;
    emit(
      state.copyWith({
        unreadConversations: unreadConversations ?? state.unreadConversations,
        lastMessageConversationId: conversationId ?? state.lastMessageConversationId,
        notices: state.notices + 1,
      }),
    );
  }

  private onPaused(emit: Emit<PusherState>): void {
    this.isInFront = false;
    this.disconnect();
    emit(this.state.copyWith({ userChannel: undefined }));
  }

  /** Whoever only looked at a notice of the phone is still connected. */
  private async onResumed(emit: Emit<PusherState>): Promise<void> {
    if (this.isInFront) return;
    this.isInFront = true;
    if (this.state.user) await this.connect(this.state.user, emit);
  }

  private async connect(user: AuthenticatedUser, emit: Emit<PusherState>): Promise<void> {
    const token = await this.repository.getToken();
    if (!token || !this.isInFront || this.isClosed) return;
    this.disconnect();
    this.pusher.connect(token);
    const userChannel = this.pusher.subscribe(user.channel.channel, this);
    userChannel.bind("pusher:subscription_succeeded", () => this.catchUp());
    userChannel.bind("pusher:subscription_error", (error) => this.onNotAdmitted(error));
    userChannel.bind("notify-user", (data) => this.onNotice(data));
    emit(this.state.copyWith({ userChannel }));
  }

  private disconnect(): void {
    const { userChannel } = this.state;
    if (userChannel) this.pusher.unsubscribe(userChannel.name, this);
    this.pusher.disconnect();
  }

  private onNotice(data: unknown): void {
    if (typeof data !== "object" || data === null || !("unreadConversations" in data)) return;
    try {
      const { unreadConversations, conversationId } = UserNotice.fromJson(data);
      this.add(new UnreadConversationsChanged(unreadConversations, conversationId));
    } catch (error) {
      this.reportError(error);
    }
  }

  /** The session may have ended on another device. */
  private onNotAdmitted(error: unknown): void {
    const { status = 0 } = error as { status?: number };
    if ([401, 403].includes(status)) this.authentication.add(new RefreshIndicators());
  }

  /** Whoever was cut off, or came in late, may have missed a change of the numbers. From now on all is heard. */
  private catchUp(): void {
    if (this.mayHaveMissed) this.authentication.add(new RefreshIndicators());
    this.mayHaveMissed = true;
    this.add(new UnreadConversationsChanged());
  }
}
