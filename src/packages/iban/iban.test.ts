import { expect, test } from "vitest";
import { isIban } from "./iban";

test.each([
  ["GR1601101250000000012300695", true],
  ["GR16 0110 1250 0000 0001 2300 695", true],
  ["gr1601101250000000012300695", true],
  ["GR1701101250000000012300695", false], // The check digits are wrong.
  ["GR160110125000000001230069", false], // The length is wrong.
  ["CY17002001280000001200527600", true],
  ["BG80BNBG96611020345678", true],
  ["BG80BN1G96611020345678", false], // A digit stands among the bank's letters.
  ["MT84MALT011000012345MTLCAST001S", true],
  ["DE89370400440532013000", true],
  ["FR1420041010050500013M02606", true],
  ["NL91ABNA0417164300", true],
  ["NO9386011117947", true],
  ["ZZ1601101250000000012300695", false],
  ["G", false],
  ["", false],
])("%s: %s", (text, expected) => expect(isIban(text)).toBe(expected));
