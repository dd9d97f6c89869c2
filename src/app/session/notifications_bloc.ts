import { Bloc } from "@/packages/bloc/bloc";
import { Value } from "@/packages/equality/value";
import type { PushData } from "@/platform/push_messages";

export abstract class NotificationsEvent extends Value {}
export class RequestNotificationPermission extends NotificationsEvent {}
export class FirebaseToken extends NotificationsEvent {
  constructor(readonly token: string | undefined) {
    super();
  }
}
/** A message's tap started the app. */
export class OnLaunch extends NotificationsEvent {
  constructor(readonly data: PushData) {
    super();
  }
}
/** A message was tapped while the app was in the background. */
export class OnResume extends NotificationsEvent {
  constructor(readonly data: PushData) {
    super();
  }
}
/** A message arrived while the app is in front. */
export class OnMessage extends NotificationsEvent {
  constructor(readonly data: PushData) {
    super();
  }
}
export class InvalidateToken extends NotificationsEvent {}

/** The last token or message. States compare by identity: the same message may come twice. */
export class NotificationsState {
  constructor(
    readonly token?: string,
    /** False for what arrived while the user was looking at something else. */
    readonly isOpenedFromNotification = true,
    readonly data?: PushData,
  ) {}
}

export abstract class NotificationsBloc extends Bloc<NotificationsEvent, NotificationsState> {
  /**
   * The data of the last message that the user tapped, handed out once. A token that arrives right
   * after the start takes the message's place in the state before anyone could follow it.
   */
  abstract takeOpenedMessage(): PushData | undefined;
}
