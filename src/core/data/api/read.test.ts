import { expect, it } from "vitest";
import type { RemoteRequest } from "@/packages/zarnel_api/remote_request";
import { RemoteResponse } from "@/packages/zarnel_api/remote_response";
import { done } from "./read";

const request = { method: "POST", url: "/me/saa/start" } as RemoteRequest;
const answer = (body: unknown) => new RemoteResponse(request, 200, new Headers(), body, () => {});

it.each([undefined, {}, { success: true }])("%j says that it was done", (body) => {
  expect(done(answer(body))).toBe(true);
});

it("an answer that says it wasn't done is a failure in the server's words", () => {
  expect(() => done(answer({ success: false, message: "Too late" }))).toThrow("Too late");
});
