import { withoutBlanks } from "@/core/data/models/postal_code";
import { lookup, type TextKey } from "@/packages/localization/localization";

const email =
  /^(([^<>()[\]\\.,;:\s@"]+(\.[^<>()[\]\\.,;:\s@"]+)*)|(".+"))@((\[\d{1,3}\.\d{1,3}\.\d{1,3}\.\d{1,3}\])|(([a-zA-Z\-0-9]+\.)+[a-zA-Z]{2,}))$/;

/** A Bulgarian code has four digits, of which the first may be a 9. */
const zipCode = /^([1-8][0-9]{3,4}|9[0-9]{3})$/;

export const shortestPassword = 6;

export const Validator = {
  isEmptyField: (text: string) => text.trim() === "",

  notNullOrEmpty: (text: string | undefined) => text !== undefined && text !== "",

  latinOnly: (text: string | undefined) => text !== undefined && /^[a-z A-Z]*$/.test(text),

  /** Gives the key of the error, for a form that keeps its errors by field. */
  validateZipCode(text: string | undefined): TextKey | undefined {
    const code = text && withoutBlanks(text);
    if (!code) return "required";
    return zipCode.test(code) ? undefined : "invalid_field";
  },

  validatePassword(labelKey: TextKey, text: string): string | undefined {
    const label = lookup(labelKey);
    if (Validator.isEmptyField(text)) return lookup("required", { args: [label] });
    if (text.length >= shortestPassword) return undefined;
    return lookup("short_field", { args: [label, String(shortestPassword)] });
  },

  validateEmail(text: string): string | undefined {
    if (Validator.isEmptyField(text)) return lookup("required", { args: ["Email"] });
    return Validator.isValidEmailPattern(text) ? undefined : lookup("invalid_email");
  },

  isValidEmailPattern: (text: string) => email.test(text),
};
