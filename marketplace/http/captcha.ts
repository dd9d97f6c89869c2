import { Refusal } from "./refusal.ts";

/** The captcha page hands this over when the person has passed. */
export const captchaToken = "captcha-passed";

export function requireCaptcha(token: string | undefined) {
  if (token === captchaToken) return;
  throw new Refusal(422, "captcha_failed", {
    en: "Show us that you are not a robot",
    el: "Δείξτε μας ότι δεν είστε ρομπότ",
    bg: "Покажете ни, че не сте робот",
  });
}
