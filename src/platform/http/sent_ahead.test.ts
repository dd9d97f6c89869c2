import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { fetch } from ".";
import { sendAhead } from "./sent_ahead";

const url = "https://zarnel.example/feed";
const headers = { "Accept-Language": "el" };
const send = vi.fn(async (_url: string, _init?: RequestInit) => new Response("answer"));

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal("fetch", send.mockClear());
  sendAhead(url, headers);
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it("answers the very same request once without asking again", async () => {
  const asked = { method: "GET", headers: { ...headers } };
  expect(await (await fetch(url, asked)).text()).toBe("answer");
  expect(send).toHaveBeenCalledTimes(1);
  await fetch(url, asked);
  expect(send).toHaveBeenCalledTimes(2);
});

it("drops an answer that was meant for somebody else", async () => {
  await fetch(url, { method: "GET", headers: { ...headers, authorization: "Bearer new" } });
  expect(send).toHaveBeenCalledTimes(2);
  expect(send.mock.calls[0]?.[1]?.signal?.aborted).toBe(true);
});

it("asks anew once the answer has grown old", async () => {
  vi.advanceTimersByTime(60_000);
  await fetch(url, { method: "GET", headers });
  expect(send).toHaveBeenCalledTimes(2);
});

it("ends with the request that took it", async () => {
  const controller = new AbortController();
  await fetch(url, { method: "GET", headers, signal: controller.signal });
  controller.abort();
  expect(send.mock.calls[0]?.[1]?.signal?.aborted).toBe(true);
});
