import type { Text } from "./language.ts";

/** Codes sent by e-mail and SMS: 123456 is right, 111111 came too late, all others are wrong. */
export const rightCode = "123456";

export const wrongCodeText: Text = {
  en: "The code is not correct",
  el: "Ο κωδικός δεν είναι σωστός",
  bg: "Кодът не е верен",
};

export const expiredCodeText: Text = {
  en: "The code has expired, ask for a new one",
  el: "Ο κωδικός έληξε, ζητήστε καινούριο",
  bg: "Кодът е изтекъл, поискайте нов",
};

/** What is wrong with a code, if anything. */
export function faultOfCode(code: string | undefined): "wrong" | "expired" | undefined {
  if (code === rightCode) return undefined;
  return code === "111111" ? "expired" : "wrong";
}
