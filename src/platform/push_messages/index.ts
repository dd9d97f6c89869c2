import { type Observable, Subject } from "rxjs";
import { developerChoices, happenings } from "../developer_choices";
import { createUuid } from "../ids";
import { openTextStore } from "../preferences";
import type { PushData } from "./push_data";

export type { PushData } from "./push_data";

let launchMessageTaken = false;

/** The message whose tap started the app. It is handed out once. */
export async function takeLaunchMessage(): Promise<PushData | undefined> {
  if (launchMessageTaken) return undefined;
  launchMessageTaken = true;
  return developerChoices().launchMessage;
}

/** Messages that the user tapped while the app was in the background. */
export const openedMessages: Observable<PushData> = happenings.openedPushMessages;

/** Messages that arrive while the app is in front. */
export const foregroundMessages: Observable<PushData> = happenings.pushMessages;

/** Takes away the messages that the phone still shows. A browser shows none. */
export async function dismissMessages(): Promise<void> {}

/** Asks whether messages may be shown; a refusal still leaves the data messages. */
export async function requestPushPermission(): Promise<boolean> {
  return developerChoices().pushPermission;
}

const store = openTextStore("push");

/** The address of this installation at the push service, where there is one. */
export async function pushToken(): Promise<string | undefined> {
  const known = store.read("token");
  if (known) return known;
  const token = `browser-${createUuid()}`;
  await store.write("token", token);
  return token;
}

// With a bare `= NEVER`, the bundler of expo 57 would take up a second build of RxJS. When it is updated, try
// that and look at the size of the scripts.
export const pushTokenChanges: Observable<string> = new Subject();

/** The next question for the token brings a new one. */
export async function deletePushToken(): Promise<void> {
  store.delete("token");
}
