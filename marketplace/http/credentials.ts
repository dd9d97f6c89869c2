import type { Text } from "./language.ts";
import { invalid, required } from "./refusal.ts";

export const isEmail = (text: string | undefined): text is string =>
  /^\S+@\S+\.\S+$/.test(text ?? "");

const invalidEmail: Text = {
  en: "This is not an email address",
  el: "Αυτή δεν είναι διεύθυνση email",
  bg: "Това не е имейл адрес",
};

/** The address in the form in which accounts are kept. */
export function checkEmail(email: string | undefined): string {
  if (!isEmail(email)) throw invalid({ email: invalidEmail });
  return email.trim().toLowerCase();
}

const shortPassword: Text = {
  en: "The password needs at least 6 characters",
  el: "Ο κωδικός πρόσβασης πρέπει να έχει τουλάχιστον 6 χαρακτήρες",
  bg: "Паролата трябва да е поне 6 знака",
};

export function checkNewPassword(field: string, password: string | undefined): string {
  if (!password) throw invalid({ [field]: required });
  if (password.length < 6) throw invalid({ [field]: shortPassword });
  return password;
}

export const wrongPassword: Text = {
  en: "The password is not correct",
  el: "Ο κωδικός πρόσβασης δεν είναι σωστός",
  bg: "Паролата не е вярна",
};
