import type { Emit } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";
import { removeBadge } from "@/platform/badge";
import {
  foregroundMessages,
  openedMessages,
  type PushData,
  pushTokenChanges,
  requestPushPermission,
  takeLaunchMessage,
} from "@/platform/push_messages";
import {
  FirebaseToken,
  InvalidateToken,
  NotificationsBloc,
  NotificationsState,
  OnLaunch,
  OnMessage,
  OnResume,
  RequestNotificationPermission,
} from "./notifications_bloc";
import { ownPushToken } from "./push_token";

export class FirebaseNotificationsBloc extends NotificationsBloc {
  private openedMessage: PushData | undefined;

  constructor() {
    super(new NotificationsState(), sequential);
    this.on(FirebaseToken, ({ token }, emit) =>
      emit(new NotificationsState(token, true, { event: "update_notif_token" })),
    );
    this.on(OnLaunch, ({ data }, emit) => this.openedWith(data, emit));
    this.on(OnResume, ({ data }, emit) => this.openedWith(data, emit));
    this.on(OnMessage, ({ data }, emit) =>
      emit(new NotificationsState(this.state.token, false, data)),
    );
    this.on(InvalidateToken, (_, emit) => emit(new NotificationsState()));
    // A tapped message doesn't wait for the answer, nor for a token that comes late.
    this.on(RequestNotificationPermission, () => this.registerDevice(), sequential);
    void this.setupInteractedMessage();
    this.follow(pushTokenChanges, (token) => this.add(new FirebaseToken(token)));
  }

  override takeOpenedMessage(): PushData | undefined {
    const message = this.openedMessage;
    this.openedMessage = undefined;
    return message;
  }

  private async setupInteractedMessage(): Promise<void> {
    this.follow(openedMessages, (data) => this.receive(new OnResume(contentOf(data))));
    this.follow(foregroundMessages, (data) => this.receive(new OnMessage(contentOf(data))));
    try {
      const data = await takeLaunchMessage();
      if (data) this.add(new OnLaunch(contentOf(data)));
    } catch (error) {
      this.reportError(error);
    }
  }

  private receive(message: OnResume | OnMessage): void {
    this.add(message);
    removeBadge().catch((error) => this.reportError(error));
  }

  private openedWith(data: PushData, emit: Emit<NotificationsState>): void {
    this.openedMessage = data;
    emit(new NotificationsState(this.state.token, true, data));
  }

  private async registerDevice(): Promise<void> {
    await requestPushPermission();
    // Without the push service there is no token, and nothing to upload.
    const current = await ownPushToken().catch(() => undefined);
    if (current) this.add(new FirebaseToken(current));
  }
}

/** What a message says may lie one level deeper. */
const contentOf = (data: PushData): PushData =>
  typeof data.data === "object" && data.data !== null ? (data.data as PushData) : data;
