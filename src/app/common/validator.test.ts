import { expect, it } from "vitest";
import { Validator } from "./validator";

it.each([
  ["1000", true],
  ["85100", true],
  ["9000", true],
  [" 262 21 ", true],
  ["90000", false],
  ["0123", false],
  ["12a4", false],
])("the postal code %s", (code, valid) => {
  expect(Validator.validateZipCode(code) === undefined).toBe(valid);
});

it.each([
  ["anna@mail.example", true],
  ["anna.k+shop@a-b.co.uk", true],
  ['"anna k"@mail.example', true],
  ["anna@[10.0.0.1]", true],
  ["anna@mail", false],
  ["anna..k@mail.example", false],
  ["anna k@mail.example", false],
])("the address %s", (address, valid) => {
  expect(Validator.isValidEmailPattern(address)).toBe(valid);
});
