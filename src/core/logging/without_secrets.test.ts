import { expect, it } from "vitest";
import { processorTime } from "../testing/processor_time";
import { withoutSecrets } from "./without_secrets";

it.each([
  ["GET /api/me?token=abc&page=2", "GET /api/me?token=***&page=2"],
  ["saved ?50%=1&sms_code=1", "saved ?50%=1&sms_code=***"],
  ["https://gr.example/password/reset/abc?x=1", "https://gr.example/password/reset/***?x=1"],
  ["opened zarnel://register/confirm/abc now", "opened zarnel://register/confirm/*** now"],
  [
    "GET https://url123.zarnel.gr/ls/click?upn=abc 302",
    "GET https://url123.zarnel.gr/ls/click?*** 302",
  ],
])("%s", (text, shown) => {
  expect(withoutSecrets(text)).toBe(shown);
});

it.each(["?", "?a", "&", "//url123."])("100,000 times %j hold up nobody", (piece) => {
  const text = piece.repeat(100_000);
  expect(processorTime(() => expect(withoutSecrets(text)).toBe(text))).toBeLessThan(1_000);
});
