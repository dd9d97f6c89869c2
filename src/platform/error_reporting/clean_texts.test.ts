import { expect, test } from "vitest";
import { cleanTexts } from "./clean_texts";

test("secrets are masked wherever a report keeps a request's address", () => {
  const clean = (text: string) => text.replace(/code=\d+/, "code=…");
  const request = {
    op: "http.client",
    description: "POST /authorize?code=123456",
    start: 17.5,
    data: { "http.url": "https://site/authorize?code=123456", tags: ["code=654321", null] },
  };

  expect(cleanTexts(request, clean)).toEqual({
    op: "http.client",
    description: "POST /authorize?code=…",
    start: 17.5,
    data: { "http.url": "https://site/authorize?code=…", tags: ["code=…", null] },
  });
});
