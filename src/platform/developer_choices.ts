import { Subject } from "rxjs";
import { openTextStore } from "./preferences";
import type { PushData } from "./push_messages/push_data";

type SignInOutcome = "signed_in" | "cancelled" | "failed";

/** The stand-ins of the phone's services answer this in a browser. */
export interface DeveloperChoices {
  google: SignInOutcome;
  facebook: SignInOutcome;
  microsoft: SignInOutcome;
  /** The e-mail address of the account that the providers sign in. */
  socialAccount: string;
  /** Texts are so much larger than usual. */
  textScale?: number;
  /** The SMS that arrives next. Without one none does. */
  sms?: string;
  /** The link that the app was started with. */
  startLink?: string;
  /** The link of the advertisement that the app was installed from. */
  deferredLink?: string;
  /** The push message whose tap started the app. */
  launchMessage?: PushData;
  pushPermission: boolean;
  storeReview: boolean;
  /** The payment provider's sheet ends with this: "Authorised", "Refused", "Cancelled", … */
  payment: string;
  /** The device's position. With "real" the browser is asked. */
  position: "real" | "denied" | "off" | "not_found" | { latitude: number; longitude: number };
}

const usual: DeveloperChoices = {
  google: "signed_in",
  facebook: "signed_in",
  microsoft: "signed_in",
  socialAccount: "social@zarnel.test",
  pushPermission: true,
  storeReview: true,
  payment: "Authorised",
  position: "real",
};

const store = openTextStore("developer");

export function developerChoices(): DeveloperChoices {
  return { ...usual, ...JSON.parse(store.read("choices") ?? "{}") };
}

/** A developer lets these happen, as they happen to a phone from outside. */
export const happenings = {
  links: new Subject<string>(),
  pushMessages: new Subject<PushData>(),
  openedPushMessages: new Subject<PushData>(),
};

/** The app asked this of services that don't exist here. The newest comes last. */
const requests: { facility: string; details: unknown[] }[] = [];

export function noteRequest(facility: string, ...details: unknown[]): void {
  requests.push({ facility, details });
  if (requests.length > 500) requests.shift();
}

/** The developer's hand on the phone: `__phone.choose({ google: "cancelled" })` in the console. */
export const phone = {
  choices: developerChoices,
  choose: (choices: Partial<DeveloperChoices>) =>
    store.write("choices", JSON.stringify({ ...developerChoices(), ...choices })),
  forget: () => store.delete("choices"),
  openLink: (link: string) => happenings.links.next(link),
  receivePush: (data: PushData) => happenings.pushMessages.next(data),
  tapPush: (data: PushData) => happenings.openedPushMessages.next(data),
  requests,
};

Object.assign(globalThis, { __phone: phone });
