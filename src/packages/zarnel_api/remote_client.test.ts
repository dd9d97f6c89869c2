import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { AccessToken, type TokenStorage } from "./access_token";
import * as family from "./api_exception";
import { path } from "./path";
import { RemoteApiClient, type RemoteClientOptions } from "./remote_client";
import type { RequestOptions } from "./remote_request";

const baseUrl = "https://market.example/api";
class Vault implements TokenStorage {
  token: string | undefined;
  read = vi.fn(async () => this.token);
  write = async (token: string) => {
    this.token = token;
  };
  delete = vi.fn(async () => {
    this.token = undefined;
  });
}

const json = (status: number, body: unknown) => new Response(JSON.stringify(body), { status });

/** The server gives the answers in turn, the last one for good. */
function connect(answers: (Response | Error)[], options: Partial<RemoteClientOptions> = {}) {
  const requests: { url: string; init: RequestInit; time: number }[] = [];
  const reportError = vi.fn();
  const vault = new Vault();
  const accessToken = new AccessToken(vault);
  const client = new RemoteApiClient({
    baseUrl,
    hasInternetConnection: async () => undefined,
    reportError,
    accessToken,
    fetch: async (url, init) => {
      requests.push({ url, init, time: Date.now() });
      const answer = answers[Math.min(requests.length, answers.length) - 1] as Response | Error;
      if (init.signal?.aborted) throw init.signal.reason;
      if (answer instanceof Error) throw answer;
      return answer.clone();
    },
    ...options,
  });
  const sentHeader = (name: string) =>
    requests.map(({ init }) => new Headers(init.headers).get(name));
  return { client, requests, reportError, sentHeader, accessToken, vault };
}

const failureOf = (request: Promise<unknown>): Promise<family.ApiException> =>
  request.then(
    () => Promise.reject(new Error("The request succeeded")),
    (error) => error,
  );

const coded = (code: string, more = {}) => ({ error: { code, message: "Said so", ...more } });

describe("a failed request", () => {
  it.each([
    [401, {}, family.UnauthorizedFailure, "something_went_wrong"],
    [403, coded("other"), family.ForbiddenFailure, "Said so"],
    [403, coded("no_kyc_doc_exists"), family.KYCValidationException, "Said so"],
    [403, coded("saa_required"), family.SaaRequiredException, "Said so"],
    [403, coded("user.blocked"), family.UserBlockedException, "Said so"],
    [404, { message: "Gone" }, family.ResourceNotFoundFailure, "Gone"],
    [404, { message: "" }, family.ResourceNotFoundFailure, "something_went_wrong"],
    [408, { message: "Slow" }, family.NetworkFailure, "Slow"],
    [409, coded("active_order_already_exists"), family.ActiveOrderException, "Said so"],
    [409, coded("toString"), family.ConflictException, "Said so"],
    [412, coded("unsupported_app_version"), family.UnsupportedApplicationVersionFailure, "Said so"],
    [412, {}, family.PreconditionFailedException, "something_went_wrong"],
    [422, coded("x", { errors: { name: ["Short", "Odd"] } }), family.ValidationFailure, "Short"],
    [422, coded("x", { errors: { a: ["1"], b: ["2"] } }), family.ValidationFailure, "Said so"],
    [422, coded("withdrawal_in_progress"), family.WithdrawalInProgressException, "Said so"],
    [500, "<html>", family.InternalServerFailure, "something_went_wrong"],
    [418, null, family.ApiResponseException, "something_went_wrong"],
  ])("%i %j is told apart by status and code", async (status, body, type, message) => {
    const { client } = connect([json(status, body)]);
    const error = await failureOf(client.post("/x"));
    expect(error.constructor).toBe(type);
    expect(error.message).toBe(message);
    expect(error.request.url).toBe(`${baseUrl}/x`);
  });

  it.each([
    ["the server's words", json(422, { message: "Wrong" }), true],
    ["the server's code", json(409, { error: { code: "taken" } }), true],
    ["a refusal without a word", json(422, {}), true],
    ["an empty refusal", new Response(null, { status: 422 }), true],
    ["an empty message", json(403, { message: "" }), true],
    ["errors alone", json(400, { errors: { amount: ["Too much"] } }), true],
    ["an explicit no", json(403, { success: false }), true],
    ["a gateway's page", new Response("<html>", { status: 403 }), true],
    ["a gateway that was asked too often", new Response("<html>", { status: 429 }), true],
    ["a gateway that waits no longer", json(499, { message: "Cancelled" }), false],
    ["a server that took too long", json(408, { message: "Slow" }), false],
    ["a failing server", json(500, { message: "Oops", success: false }), false],
    ["no answer", new TypeError("fetch failed"), false],
    ["half an answer", new Response('{"success": fal'), false],
  ])("with %s is a refusal or leaves the outcome open", async (_, answer, isRefusal) => {
    for (const isOnline of [true, false]) {
      const { client } = connect([answer], { hasInternetConnection: async () => isOnline });
      expect((await failureOf(client.post("/x"))).isRefusal).toBe(isRefusal);
    }
  });

  it("is a lost connection when the device is offline, whatever the answer", async () => {
    const hasInternetConnection = async () => false;
    const { client } = connect([json(422, { message: "Wrong" })], { hasInternetConnection });
    const error = await failureOf(client.post("/x"));
    expect(error).toBeInstanceOf(family.InternetConnectionFailure);
    expect(error.message).toBe("no_network_error");

    const cancelled = await failureOf(client.post("/x", { signal: AbortSignal.abort() }));
    expect(cancelled).toBeInstanceOf(family.RequestCancelledFailure);
  });

  it.each([
    ["SSLHandshakeException: connection closed", family.NetworkFailure, "no_network_error"],
    [
      "Trust anchor for certification path not found",
      family.BadCertificateException,
      "bad_certificate",
    ],
    ["Chain validation failed", family.BadCertificateException, "bad_certificate"],
  ])("without an answer is told apart by its cause: %s", async (cause, type, message) => {
    const error = await failureOf(connect([new TypeError(cause)]).client.post("/x"));
    expect(error.constructor).toBe(type);
    expect(error.message).toBe(message);
  });

  it("tells what its code comes with", async () => {
    const blocked = coded("user.blocked", { ip: "10.0.0.1", expires_at: "2030-01-02 03:04:05Z" });
    const user = (await failureOf(
      connect([json(403, blocked)]).client.get("/x"),
    )) as family.UserBlockedException;
    expect(user.blockedIp).toBe("10.0.0.1");
    expect(user.blockedUserId).toBeUndefined();
    expect(user.blockedExpiresAt?.getUTCFullYear()).toBe(2030);

    const running = coded("withdrawal_in_progress", { order: { id: "w7" } });
    const withdrawal = await failureOf(connect([json(422, running)]).client.post("/x"));
    expect((withdrawal as family.WithdrawalInProgressException).orderId).toBe("w7");
  });
});

describe("an answer that nobody can read", () => {
  class Shop extends record({ name: text() }) {}

  it("is a reported failure when it is no JSON", async () => {
    const { client, reportError, requests } = connect([new Response('{"name": "Cor')]);
    const error = await failureOf(client.get("/shop"));
    expect(error).toBeInstanceOf(family.UnknownException);
    expect(error.message).toBe("something_went_wrong");
    expect(reportError).toHaveBeenCalledExactlyOnceWith(error.cause);
    expect(requests).toHaveLength(1);
  });

  it("is a reported failure when it doesn't fit its record", async () => {
    const { client, reportError } = connect([json(200, { title: "Corner" })]);
    const reading = client
      .get("/shop?token=1")
      .then((answer) => answer.read(Shop.fromJson.bind(Shop)));
    const error = await failureOf(reading);
    expect(error).toBeInstanceOf(family.UnknownException);
    expect(reportError).toHaveBeenCalledExactlyOnceWith(error.cause);
    expect(String(error.cause)).toContain('GET /api/shop: Shop: "name" is missing');
  });
});

describe("retries", () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  const lost = new TypeError("fetch failed");

  it("wait longer each time and end after the third", async () => {
    const hasInternetConnection = vi.fn(async () => true);
    const { client, requests } = connect([lost], { hasInternetConnection });
    const failure = failureOf(client.get("/x"));
    await vi.runAllTimersAsync();
    expect(await failure).toBeInstanceOf(family.NetworkFailure);
    const [first = 0, ...later] = requests.map(({ time }) => time);
    expect(later.map((time) => time - first)).toEqual([100, 400, 900]);
    expect(hasInternetConnection).toHaveBeenCalledOnce();
  });

  it.each([
    ["get", lost, 4],
    ["put", json(503, {}), 4],
    ["delete", json(429, {}), 4],
    ["put", json(500, {}), 1],
    ["get", json(404, {}), 1],
    ["post", lost, 1],
    ["post", json(503, {}), 1],
    ["put", lost, 1, { singleTry: true }],
  ] as const)("%s after %s: %i tries", async (method, answer, tries, options?: RequestOptions) => {
    const { client, requests } = connect([answer]);
    const failure = failureOf(client[method]("/x", options));
    await vi.runAllTimersAsync();
    await failure;
    expect(requests).toHaveLength(tries);
  });

  it("stop when the request is cancelled, and a slow server counts as lost", async () => {
    const fetch = vi.fn(
      (_url: string, { signal }: RequestInit) =>
        new Promise<Response>((_, reject) => {
          signal?.addEventListener("abort", () => reject(signal.reason));
        }),
    );
    const { client } = connect([], { fetch });
    const cancel = new AbortController();
    const cancelled = failureOf(client.get("/x", { signal: cancel.signal }));
    await vi.advanceTimersByTimeAsync(10);
    cancel.abort();
    expect(await cancelled).toBeInstanceOf(family.RequestCancelledFailure);
    expect(fetch).toHaveBeenCalledOnce();

    const late = failureOf(client.post("/x", { timeout: 12_000 }));
    await vi.advanceTimersByTimeAsync(11_999);
    expect(fetch.mock.lastCall?.[1].signal?.aborted).toBe(false);
    await vi.advanceTimersByTimeAsync(1);
    expect((await late).message).toBe("no_network_error");

    const download = failureOf(client.download("https://photos.example/1.jpg", 3_000));
    await vi.advanceTimersByTimeAsync(3_000);
    expect((await download).message).toBe("no_network_error");
  });

  it("count a body that stops halfway as lost, also where its beginning is handed over", async () => {
    const fetch = async (_url: string, { signal }: RequestInit) => {
      const answer = json(200, {});
      answer.text = () =>
        new Promise((resolve) => signal?.addEventListener("abort", () => resolve('{"hal')));
      return answer;
    };
    const failure = failureOf(connect([], { fetch }).client.post("/x"));
    await vi.runAllTimersAsync();
    expect((await failure).message).toBe("no_network_error");
  });
});

describe("the token", () => {
  it("signs requests to the own server alone", async () => {
    const { client, sentHeader, accessToken } = connect([json(200, {})]);
    await client.get("/x");
    await accessToken.set("t1");
    await client.get("/x");
    await client.get("https://statistics.example/x");
    await accessToken.clear();
    await client.get("/x");
    expect(sentHeader("authorization")).toEqual([null, "Bearer t1", null, null]);
  });

  it("is tried once more after a refusal, past the headers' listener", async () => {
    const headersCallback = vi.fn();
    const answers = [json(401, {}), json(200, { ok: 1 })];
    const { client, requests, accessToken } = connect(answers, { headersCallback });
    await accessToken.set("t1");
    expect((await client.post("/x", { body: { a: undefined } })).body).toEqual({ ok: 1 });
    expect(requests.map(({ init }) => init.body)).toEqual(['{"a":null}', '{"a":null}']);
    expect(headersCallback).not.toHaveBeenCalled();
  });

  describe("of somebody who signs out during a request", () => {
    /** The server is busy until somebody else has signed in. */
    async function askMeanwhile(ask: (client: RemoteApiClient) => Promise<unknown>) {
      const { client, accessToken, sentHeader } = connect([json(503, {}), json(200, { ok: 1 })]);
      await accessToken.set("maria");
      const asking = ask(client);
      await expect.poll(() => sentHeader("authorization")).toHaveLength(1);
      await accessToken.set("nikos");
      const { message } = await asking.then(
        () => ({ message: "answered" }),
        (error) => error,
      );
      return [message, ...sentHeader("authorization")];
    }
    const [maria, nikos] = ["Bearer maria", "Bearer nikos"];

    it.each([
      ["changes", (client) => client.put("/me"), ["answered", maria, maria]],
      ["is only asked", (client) => client.get("/x"), ["answered", maria, maria, nikos]],
      [
        "is asked about the person",
        (client) => client.get("/me", { isAboutPerson: true }),
        ["request_cancelled", maria, maria],
      ],
    ] satisfies [string, (client: RemoteApiClient) => Promise<unknown>, string[]][])(
      "does nothing for the next person: what %s",
      async (_, ask, outcome) => {
        expect(await askMeanwhile(ask)).toEqual(outcome);
      },
    );
  });

  it("is in doubt when the second try fails too, unless another has taken its place", async () => {
    const { client, requests, accessToken } = connect([json(401, {})]);
    const refused: string[] = [];
    accessToken.refusals.subscribe(({ request }) => refused.push(request.url));
    expect(await failureOf(client.post("/x"))).toBeInstanceOf(family.UnauthorizedFailure);
    expect(requests).toHaveLength(1);
    await accessToken.set("t1");
    expect(await failureOf(client.post("/y"))).toBeInstanceOf(family.UnauthorizedFailure);
    expect(requests).toHaveLength(3);
    await Promise.all([failureOf(client.post("/z")), accessToken.set("t2")]);
    expect(refused).toEqual([`${baseUrl}/y`]);
  });

  it("is read again after its storage failed, which asks anew, and not used while it can't be deleted", async () => {
    const { client, sentHeader, accessToken, vault } = connect([json(200, {})]);
    vault.token = "t1";
    vault.read.mockRejectedValueOnce(new Error("locked"));
    await client.get("/x");
    await client.get("/x");
    vault.delete.mockRejectedValueOnce(new Error("locked"));
    vault.read.mockResolvedValue(undefined);
    await expect(accessToken.clear()).rejects.toThrow("locked");
    await client.get("/x");
    expect(sentHeader("authorization")).toEqual([null, "Bearer t1", "Bearer t1", null]);
  });

  it("is the last one that was set, however slow its storage is", async () => {
    const { accessToken, vault } = connect([]);
    vault.delete.mockImplementationOnce(async () => {
      await new Promise((resolve) => setTimeout(resolve, 5));
      vault.token = undefined;
    });
    await Promise.all([accessToken.clear(), accessToken.set("t2")]);
    expect([await accessToken.get(), vault.token]).toEqual(["t2", "t2"]);
  });
});

it("succeeds although the headers' listener fails", async () => {
  const broken = new Error("broken event");
  const headersCallback = () => {
    throw broken;
  };
  const { client, reportError } = connect([json(200, { paid: true })], { headersCallback });
  expect((await client.post("/pay")).body).toEqual({ paid: true });
  expect(reportError).toHaveBeenCalledWith(broken);
});

it("writes no secret to the log", async () => {
  const log = vi.fn();
  const answers = [json(200, { access_token: "s1", name: "Eleni" })];
  const { client, accessToken } = connect(answers, { log });
  await accessToken.set("s2");
  await client.post("/login", {
    query: { sms_code: "s3", page: 1 },
    body: { password: "s4", user: { cardNumber: "s5" }, email: "e" },
  });
  const written = JSON.stringify(log.mock.calls);
  expect(written).toContain("Eleni");
  expect(written).toContain("page=1");
  expect(written).not.toMatch(/s[1-5]/);
});

describe("paths", () => {
  it.each([
    [path`/items/${"a/b?c#d"}/hide`, undefined, "/items/a%2Fb%3Fc%23d/hide"],
    [
      path`/users/${42}`,
      { limit: 20, min_id: undefined, q: "a b&c" },
      "/users/42?limit=20&min_id&q=a%20b%26c",
    ],
    [
      "/x?a=1",
      { "images[]": ["i", "j"], all: true },
      "/x?a=1&images%5B%5D=i&images%5B%5D=j&all=true",
    ],
    ["/x?q=a/../b", undefined, "/x?q=a/../b"],
  ])("%s with %j", async (place, query, expected) => {
    const { client, requests } = connect([json(200, {})]);
    await client.get(place, { query });
    expect(requests[0]?.url).toBe(baseUrl + expected);
  });
});

it.each([
  ["an address that is none", "https://[", undefined],
  ["a path that leaves its place", path`/items/${".."}/hide`, undefined],
  ["a body that can't be written", "/x", { count: 1n }],
])("reports %s as a fault of the app, and touches no network", async (_, place, body) => {
  const hasInternetConnection = async () => false;
  const { client, requests, reportError } = connect([json(200, {})], { hasInternetConnection });
  const error = await failureOf(client.put(place, { body }));
  expect(error).toBeInstanceOf(family.UnknownException);
  expect(error.message).toBe("something_went_wrong");
  expect(reportError).toHaveBeenCalledExactlyOnceWith(error.cause);
  expect(requests).toHaveLength(0);
});
