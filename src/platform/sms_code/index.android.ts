import { getHash, removeListener, startOtpListener } from "react-native-otp-verify";

/** Gives the mark by which the phone knows an SMS meant for this app, and nothing where it reads none. */
export async function smsAppHash(): Promise<string | undefined> {
  return (await getHash().catch(() => []))[0];
}

let endWait: ((message?: string) => void) | undefined;

/** Gives the text of the next SMS for this app, or nothing when none comes. */
export function waitForSms(): Promise<string | undefined> {
  stopWaitingForSms();
  return new Promise((resolve) => {
    endWait = resolve;
    startOtpListener((message) =>
      resolve(message === "Timeout Error." ? undefined : message),
    ).catch(() => resolve(undefined));
  });
}

export function stopWaitingForSms(): void {
  endWait?.();
  endWait = undefined;
  removeListener();
}
