import Pusher from "pusher-js";
import * as tus from "tus-js-client";
import { afterAll, beforeAll, beforeEach, expect, test } from "vitest";
import { createVideoSlot } from "./outside/videos.ts";
import { type Marketplace, startMarketplace } from "./server.ts";
import type { Message } from "./world/conversations.ts";
import { openOrder } from "./world/orders.ts";

let marketplace: Marketplace;

beforeAll(async () => {
  marketplace = await startMarketplace();
});
beforeEach(() => marketplace.world.reset());
afterAll(() => marketplace.close());

interface Answer {
  status: number;
  // biome-ignore lint/suspicious/noExplicitAny: whatever an endpoint answers
  body: any;
}

async function call(
  method: string,
  path: string,
  { token = "", body, language = "en" }: { token?: string; body?: object; language?: string } = {},
): Promise<Answer> {
  const response = await fetch(`${marketplace.url}${path}`, {
    method,
    headers: {
      "content-type": "application/json",
      "accept-language": language,
      ...(token && { authorization: `Bearer ${token}` }),
    },
    body: body && JSON.stringify(body),
  });
  return { status: response.status, body: await response.json().catch(() => undefined) };
}

async function signIn(email: string, site = "/sites/gr"): Promise<string> {
  const credentials = {
    username: email,
    password: "zarnel123",
    client_id: 1,
    client_secret: "any",
  };
  return (await call("POST", `${site}/api/auth/login`, { body: credentials })).body.access_token;
}

test("pages of a list hold every entry once and end", async () => {
  const token = await signIn("maria@zarnel.test");
  const all = [...marketplace.world.people.keys()].slice(1);
  for (const id of all) await call("POST", `/sites/gr/api/me/follows/${id}`, { token });

  const seen: string[] = [];
  let next: string | null = "/sites/gr/api/me/follows?page=1&limit=10";
  while (next) {
    const { body }: Answer = await call("GET", next.replace(marketplace.url, ""), { token });
    seen.push(...body.users.map((user: { id: string }) => user.id));
    next = body.paginator.next_page_url;
  }
  expect(seen.toSorted()).toEqual(all.toSorted());
});

test("accounts and listings hold on every site, feeds have those of their own", async () => {
  const token = await signIn("eleni@zarnel.test", "/sites/cy");
  const feed = async (site: string) =>
    (await call("GET", `/sites/${site}/api/items`)).body.items.map(({ id }: { id: string }) => id);
  const [greek] = await feed("gr");
  await call("POST", `/sites/bg-staging1/api/me/favorites/${greek}`, { token });
  for (const site of ["gr", "cy", "bg"]) {
    const path = `/sites/${site}/api`;
    expect((await call("GET", `${path}/me`, { token })).body.user.name).toBe("Ελένη Δημητρίου");
    expect((await call("GET", `${path}/items/${greek}.json`)).status).toBe(200);
    const { items } = (await call("GET", `${path}/me/favorites`, { token })).body;
    expect(items).toMatchObject([{ id: greek }]);
    expect((await feed(site)).includes(greek)).toBe(site === "gr");
  }
  await call("POST", "/sites/cy/api/auth/logout", { token });
  expect((await call("GET", "/sites/gr/api/me", { token })).status).toBe(401);
});

test("a new person registers with the code from the e-mail", async () => {
  const gateway = await call("POST", "/api/auth/gateway", { body: { email: "new@zarnel.test" } });
  const { token } = gateway.body;
  const confirm = (code: string) =>
    call("POST", "/api/auth/register/confirm", { body: { token, confirmation_code: code } });
  expect((await confirm("000000")).body.error.errors).toHaveProperty("confirmation_code");
  expect((await confirm("123456")).status).toBe(200);
  const details = { token, name: "New", password: "zarnel123", confirmation_code: "123456" };
  expect((await call("POST", "/api/auth/register/complete", { body: details })).status).toBe(200);

  const { user } = (await call("GET", "/api/me", { token: await signIn("new@zarnel.test", "") }))
    .body;
  expect(user).toMatchObject({ name: "New", confirmed: true, email: "new@zarnel.test" });
});

test("a blocked person is refused, except for signing out", async () => {
  const token = await signIn("blocked@zarnel.test");
  const refused = await call("GET", "/sites/gr/api/me", { token });
  expect([refused.status, refused.body.error.code]).toEqual([403, "user.blocked"]);
  expect((await call("POST", "/sites/gr/api/auth/logout", { token })).status).toBe(200);
});

test("a simulated fault hits the next request to its path alone", async () => {
  const fail = (fault: object) => call("POST", "/_control/fault", { body: fault });
  await fail({ path: "/categories/all", status: 422, code: "nope", message: "No" });
  expect((await call("GET", "/api/app.json")).status).toBe(200);
  expect((await call("GET", "/api/categories/all")).body.error.code).toBe("nope");
  expect((await call("GET", "/api/categories/all")).status).toBe(200);

  await fail({ path: "/app.json", without: ["googleOneTap"] });
  expect((await call("GET", "/api/app.json")).body).not.toHaveProperty("googleOneTap");
  await fail({ path: "/app.json", answer: "half" });
  expect((await call("GET", "/api/app.json")).body).toBeUndefined();
  await fail({ path: "/app.json", answer: "drop" });
  await expect(call("GET", "/api/app.json")).rejects.toThrow();
});

test("a realtime channel is open to its own person alone", async () => {
  const maria = await signIn("maria@zarnel.test");
  const { channel } = (await call("GET", "/sites/gr/api/me", { token: maria })).body.user;
  const name = `${channel.type}-${channel.name}`;

  const listen = (token: string) => {
    const client = new Pusher("key", {
      cluster: "eu",
      wsHost: "localhost",
      wsPort: marketplace.port,
      forceTLS: false,
      enabledTransports: ["ws"],
      channelAuthorization: {
        transport: "ajax",
        endpoint: `${marketplace.url}/sites/gr/api/broadcasting/auth`,
        headers: { Authorization: `Bearer ${token}`, "Content-Type": "application/json" },
      },
    });
    const subscription = client.subscribe(name);
    const hears = (event: string) => new Promise((resolve) => subscription.bind(event, resolve));
    return { client, hears };
  };

  const own = listen(maria);
  await own.hears("pusher:subscription_succeeded");
  const notified = own.hears("notify-user");
  marketplace.world.tell(name, "notify-user", { unreadConversations: 3 });
  expect(await notified).toEqual({ unreadConversations: 3 });

  const other = listen(await signIn("nikos@zarnel.test"));
  expect(await other.hears("pusher:subscription_error")).toMatchObject({ status: 403 });
  own.client.disconnect();
  other.client.disconnect();
});

test("a video is uploaded in pieces, with the right that the API gave", async () => {
  const video = Buffer.from("a video of several pieces");
  const slot = createVideoSlot(marketplace.world, marketplace.url);
  const upload = (signature: string) =>
    new Promise<void>((resolve, reject) => {
      new tus.Upload(video, {
        endpoint: slot.upload_url,
        chunkSize: 10,
        retryDelays: null,
        headers: {
          authorizationSignature: signature,
          authorizationExpire: String(slot.authorization_expire),
          videoId: slot.video_id,
          libraryId: String(slot.library_id),
        },
        onSuccess: () => resolve(),
        onError: reject,
      }).start();
    });

  await expect(upload("forged")).rejects.toThrow("401");
  await upload(slot.authorization_signature);
  const played = await fetch(`${slot.upload_url}/${slot.video_id}/play`);
  expect(await played.text()).toBe(String(video));
});

test("a conversation is closed to strangers, and so is its channel", async () => {
  const [maria, eleni] = [await signIn("maria@zarnel.test"), await signIn("eleni@zarnel.test")];
  const { conversations } = (await call("GET", "/sites/gr/api/chat", { token: maria })).body;
  const path = `/sites/gr/api/chat/${conversations[0].id}`;
  const { conversation } = (await call("GET", path, { token: maria })).body;
  expect((await call("GET", path, { token: eleni })).status).toBe(404);

  const mayListen = async (token: string) => {
    const channel = `${conversation.channel.type}-${conversation.channel.name}`;
    const response = await fetch(`${marketplace.url}/sites/gr/api/broadcasting/auth`, {
      method: "POST",
      headers: { authorization: `Bearer ${token}` },
      body: new URLSearchParams({ socket_id: "1.1", channel_name: channel }),
    });
    return response.ok;
  };
  expect(await mayListen(maria)).toBe(true);
  expect(await mayListen(eleni)).toBe(false);
});

test("a message about an order calls on whoever is to act, until the order has moved on", async () => {
  const { world } = marketplace;
  const [maria, nikos] = [await signIn("maria@zarnel.test"), await signIn("nikos@zarnel.test")];
  const [seller, buyer] = ["maria", "nikos"].map((name) =>
    world.people.withEmail(`${name}@zarnel.test`),
  );
  const [listing] = seller ? world.listings.publishedBy(seller) : [];
  if (!buyer || !listing) throw new Error("There is nothing to buy");
  const order = openOrder(
    world,
    {
      bundle: world.bundles.of([listing]),
      buyer,
      delivery: "SHIPMENT",
      isAskedFor: false,
      purchaseAmount: 2000,
      shippingCost: 300,
      serviceFee: 100,
      paidFromWallet: 0,
    },
    "payment_received",
  );
  const lastMessage = async (token: string) => {
    const { type, body } = (await call("GET", "/api/chat", { token })).body.conversations[0]
      .last_message;
    return [type, body.cta];
  };
  const body = { tracking_number: "ZR123456", courier_id: "11" };
  const move = async (token: string, name: string) =>
    (await call("POST", `/api/payments/orders/${order.id}/${name}`, { token, body })).status;

  expect(await lastMessage(maria)).toEqual(["order_requested", true]);
  expect(await lastMessage(nikos)).toEqual(["order_requested", false]);
  expect(await move(nikos, "order-request/approve")).toBe(403);
  expect(await move(await signIn("eleni@zarnel.test"), "order-request/approve")).toBe(404);
  expect(await move(maria, "order-request/approve")).toBe(200);
  expect(await move(maria, "order-request/approve")).toBe(412);
  expect(await lastMessage(maria)).toEqual(["shipment_request", true]);
  expect(await move(maria, "parcels/ship")).toBe(200);
  expect(await lastMessage(maria)).toEqual(["shipment_request", false]);

  await call("POST", "/_control/order", { body: { id: order.id, move: "deliver" } });
  expect(await lastMessage(nikos)).toEqual(["shipment_delivered", true]);
  await call("POST", "/_control/clock", { body: { days: 3 } });
  expect(order.status).toBe("payment_released");
});

test.each([
  ["el", false],
  ["bg", true],
])("what Greeks wrote is translated for whoever reads %s: %s", async (language, isOffered) => {
  const { people, conversations, listings } = marketplace.world;
  const maria = people.withEmail("maria@zarnel.test");
  const [writer] = [...people.values()].filter(({ bio }) => bio?.language === "el");
  const [listing] = listings.keys();
  const isRead = ({ kind, sender }: Message) => kind === "text" && sender !== maria;
  const talk = maria && conversations.of(maria).find(({ messages }) => messages.some(isRead));
  if (!writer || !talk) throw new Error("Nobody wrote anything");
  talk.messages.splice(0, Infinity, ...talk.messages.filter(isRead));
  const read = async (path: string, token?: string) =>
    (await call("GET", `/api${path}`, { language, token })).body;

  expect((await read(`/items/${listing}.json`)).item.allow_translation).toBe(isOffered);
  expect((await read(`/users/${writer.id}`)).bio_translatable).toBe(isOffered);
  const { conversation } = await read(`/chat/${talk.id}`, await signIn("maria@zarnel.test"));
  expect(conversation.last_message.translatable).toBe(isOffered);
  const { translations } = await read(`/items/${listing}/translate`);
  expect(Boolean(translations)).toBe(isOffered);
});
