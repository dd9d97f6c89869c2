import { expect, test } from "vitest";
import { appLink } from "./app_link";

test.each([
  ["https://bank.test/pay", undefined],
  ["about:blank", undefined],
  ["bank://pay?id=1", "bank://pay?id=1"],
  ["intent://pay?id=1#Intent;scheme=bank;package=test.bank;end", "bank://pay?id=1"],
  ["intent://pay#Intent;component=test.bank/.Hidden;scheme=bank;end", "bank://pay"],
])("%s leads to the app %s", (address, link) => {
  expect(appLink(address)).toBe(link);
});
