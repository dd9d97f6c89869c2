import { expect, it } from "vitest";
import { processorTime } from "@/core/testing/processor_time";
import { ZarnelUrlLinkifier } from "./url_linkifier";

it.each([
  ["See example.com. Bye", "See [https://example.com]. Bye"],
  ["http://ab.gr and tiktok.com/@maria", "[http://ab.gr] and [https://tiktok.com/@maria]"],
  // These read as the marketplace's own, and lead elsewhere.
  [
    "https://www.zarnel.gr:@example.com/pay, or ab.gr",
    "https://www.zarnel.gr:@example.com/pay, or [https://ab.gr]",
  ],
  ["www.zarnel.gr:pay~@example.com", "www.zarnel.gr:pay~@example.com"],
  ["Write to maria@example.com or see ab.gr", "Write to maria@example.com or see ab.gr"],
  ["At 12:30.See you", "At 12:30.See you"],
])("finds in %j the links %j", (text, expected) => {
  const pieces = ZarnelUrlLinkifier.parse(text);
  expect(pieces.map(({ text, link }) => (link ? `[${link}]` : text)).join("")).toBe(expected);
});

it("looks through a text of any length without holding up the conversation", () => {
  const text = "a.".repeat(4_000_000);
  const time = processorTime(() => expect(ZarnelUrlLinkifier.parse(text)).toEqual([{ text }]));
  expect(time).toBeLessThan(1_000);
});
