import { MangoValidationException } from "./mango_exception";

/** Tells what is wrong with a part of a card. Undefined when it is fine. */
type Finding = MangoValidationException | undefined;

const isNumeric = (text: string) => /^\d+$/.test(text);

export const CardValidator = {
  validate(number = ""): Finding {
    const digits = number.trim();
    if (isNumeric(digits) && CardValidator.validateCheckDigit(digits)) return undefined;
    return MangoValidationException.cardFormat();
  },

  /** From the right, every second digit counts double; the sum of all digits ends in 0. */
  validateCheckDigit(number: string): boolean {
    const digits = [...number.replace(/\D/g, "")].reverse().map(Number);
    const values = digits.map((digit, index) => (index % 2 === 0 ? digit : 2 * digit));
    const sum = values.reduce((total, value) => total + (value > 9 ? value - 9 : value), 0);
    return sum % 10 === 0;
  },
};

/** The length of the code on each kind of card. */
const codeLengths: Readonly<Record<string, readonly number[]>> = {
  CB_VISA_MASTERCARD: [3],
  AMEX: [3, 4],
};

/** Not all of these have a code. */
const uncheckedCards = ["MAESTRO", "BCMC"];

export const CvvValidator = {
  validate(cvv = "", cardType = "CB_VISA_MASTERCARD"): Finding {
    if (uncheckedCards.includes(cardType)) return undefined;
    const code = cvv.trim();
    const isFine = isNumeric(code) && codeLengths[cardType]?.includes(code.length);
    return isFine ? undefined : MangoValidationException.cvv();
  },
};

export const ExpirationDateValidator = {
  /** The date is "MMYY"; a card is good until the end of that month. */
  validate(date = "", now = new Date()): Finding {
    const [, month, year] = /^(0[1-9]|1[0-2])(\d\d)$/.exec(date.trim()) ?? [];
    if (!month || !year) return MangoValidationException.expirationDateFormat();
    const firstDayAfter = new Date(2000 + Number(year), Number(month));
    return now < firstDayAfter ? undefined : MangoValidationException.expirationDateInThePast();
  },
};
