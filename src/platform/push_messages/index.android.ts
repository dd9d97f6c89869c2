import {
  deleteToken,
  getInitialNotification,
  getMessaging,
  getToken,
  type Messaging,
  onMessage,
  onNotificationOpenedApp,
  onTokenRefresh,
  type RemoteMessage,
} from "@react-native-firebase/messaging";
import { dismissAllNotificationsAsync, requestPermissionsAsync } from "expo-notifications";
import { Linking } from "react-native";
import { Observable } from "rxjs";
import { hasFirebase } from "../firebase";
import type { PushData } from "./push_data";

export type { PushData } from "./push_data";

/** The message whose tap started the app. It is handed out once. */
export async function takeLaunchMessage(): Promise<PushData | undefined> {
  if (!hasFirebase()) return undefined;
  // Without a window @react-native-firebase/messaging 26.1 has no such message yet, so this waits for one.
  await Linking.getInitialURL();
  for (;;) {
    const message = await getInitialNotification(getMessaging());
    if (!message || isNew(message)) return message?.data;
  }
}

/** Messages that the user tapped while the app was in the background. */
export const openedMessages = messages((messaging, listener) =>
  onNotificationOpenedApp(messaging, (message) => {
    if (isNew(message)) listener(message);
  }),
);

const opened = new Set<string | undefined>();

/**
 * @react-native-firebase/messaging 26.1 also tells a message that reached the running app as the one that
 * started it, before the one that did. Try without this when it is updated.
 */
function isNew({ messageId }: RemoteMessage): boolean {
  const isFirst = !opened.has(messageId);
  opened.add(messageId);
  return isFirst;
}

/** Messages that arrive while the app is in front. */
export const foregroundMessages = messages(onMessage);

/** Takes away the messages that the phone still shows. */
export const dismissMessages = dismissAllNotificationsAsync;

/**
 * Asks whether messages may be shown; a refusal still leaves the data messages. The app asks by itself, and maybe
 * while another question is open. Expo's packages wait for each other's; React Native's own way to ask doesn't, and
 * then the first question never gets its answer.
 */
export async function requestPushPermission(): Promise<boolean> {
  return (await requestPermissionsAsync()).granted;
}

/** The address of this installation at the push service, where there is one. */
export async function pushToken(): Promise<string | undefined> {
  return hasFirebase() ? getToken(getMessaging()) : undefined;
}

export const pushTokenChanges = new Observable<string>((subscriber) => {
  if (hasFirebase()) return onTokenRefresh(getMessaging(), (token) => subscriber.next(token));
});

/** The next question for the token brings a new one. */
export async function deletePushToken(): Promise<void> {
  if (hasFirebase()) await deleteToken(getMessaging());
}

type Listen = (messaging: Messaging, listener: (message: RemoteMessage) => void) => () => void;

function messages(listen: Listen): Observable<PushData> {
  return new Observable((subscriber) => {
    if (hasFirebase()) return listen(getMessaging(), ({ data }) => subscriber.next(data ?? {}));
  });
}
