import { expect, it } from "vitest";
import { colorFromHex } from "./color_from_hex";

it.each([
  ["#1FB4DA", "#1FB4DA"],
  ["1fb4da", "#1fb4da"],
  ["#801FB4DA", "#1FB4DA80"],
  ["#FFF", "white"],
  ["blue; x", "white"],
])("reads the colour %s of the server as %s", (text, color) => {
  expect(colorFromHex(text, "white")).toBe(color);
});
