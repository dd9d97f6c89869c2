import { developerChoices } from "../developer_choices";

/** Gives the mark by which the phone knows an SMS meant for this app, and nothing where it reads none. */
export async function smsAppHash(): Promise<string | undefined> {
  return undefined;
}

/** Gives the text of the next SMS for this app, or nothing when none comes. */
export async function waitForSms(): Promise<string | undefined> {
  return developerChoices().sms;
}

export function stopWaitingForSms(): void {}
