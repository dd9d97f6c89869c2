import { stopWaitingForSms, waitForSms } from "@/platform/sms_code";

/** Gives the code of the next SMS for this app, or none where the phone reads no messages or the wait was ended. */
export async function nextSmsCode(): Promise<string | undefined> {
  const message = await waitForSms();
  if (message !== undefined) stopWaitingForSms();
  return message?.match(/\b\d{6}\b/)?.[0];
}

export const codeLength = 6;
