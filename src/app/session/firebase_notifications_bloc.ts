import type { UserRepository } from "@/core/data/user_repository";
import { locate } from "@/core/locator";
import type { Emit } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";
import { removeBadge } from "@/platform/badge";
import {
  deletePushToken,
  foregroundMessages,
  openedMessages,
  type PushData,
  pushToken,
  pushTokenChanges,
  requestPushPermission,
  takeLaunchMessage,
} from "@/platform/push_messages";
import {
  FirebaseToken,
  InvalidateToken,
  NotificationsBloc,
  NotificationsEvent,
  NotificationsState,
  OnLaunch,
  OnMessage,
  OnResume,
  RequestNotificationPermission,
} from "./notifications_bloc";

export class FirebaseNotificationsBloc extends NotificationsBloc {
  private openedMessage: PushData | undefined;

  constructor(
    private readonly users: Pick<UserRepository, "deleteFcmToken"> = locate("userRepository"),
  ) {
    super(new NotificationsState());
    this.on(NotificationsEvent, (event, emit) => this.handle(event, emit), sequential);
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

  private async handle(event: NotificationsEvent, emit: Emit<NotificationsState>): Promise<void> {
    const { token } = this.state;
    if (event instanceof FirebaseToken) {
      emit(new NotificationsState(event.token, true, { event: "update_notif_token" }));
    } else if (event instanceof OnLaunch || event instanceof OnResume) {
      this.openedMessage = event.data;
      emit(new NotificationsState(token, true, event.data));
    } else if (event instanceof OnMessage) {
      emit(new NotificationsState(token, false, event.data));
    } else if (event instanceof InvalidateToken) {
      await this.users.deleteFcmToken();
      emit(new NotificationsState());
      // Phones without the push service refuse, which is nothing to bother the user with.
      await deletePushToken().catch((error) => this.reportError(error));
    } else if (event instanceof RequestNotificationPermission) {
      await requestPushPermission();
      // Without the push service there is no token, and nothing to upload.
      const current = await pushToken().catch(() => undefined);
      if (current) this.add(new FirebaseToken(current));
    }
  }
}

/** What a message says may lie one level deeper. */
const contentOf = (data: PushData): PushData =>
  typeof data.data === "object" && data.data !== null ? (data.data as PushData) : data;
