import Pusher from "pusher-js";
import * as tus from "tus-js-client";
import { expect, test } from "vitest";
import { createVideoSlot } from "./outside/videos.ts";
import { type Answer, startTesting } from "./testing.ts";
import { isUnread, type Message } from "./world/conversations.ts";
import { moveSimply } from "./world/deals.ts";
import { openOrder } from "./world/orders.ts";

const market = await startTesting();

/** The token of a session that begins with a password. */
async function signIn(email: string, site?: string): Promise<string> {
  const credentials = {
    username: email,
    password: "zarnel123",
    client_id: 1,
    client_secret: "any",
  };
  const { body } = await market.call(undefined, "POST", "/auth/login", credentials, { site });
  return body.access_token;
}

test("pages of a list hold every entry once and end", async () => {
  // Everybody but the first person is followed, one after the other, so the list to page through
  // is known in full.
  const all = [...market.world.people.keys()].slice(1);
  for (const id of all) await market.call("maria", "POST", `/me/follows/${id}`);

  const seen: string[] = [];
  let next: string | null = "/me/follows?page=1&limit=10";
  while (next) {
    // The paging block gives whole addresses, while market.call wants the path below the API, so
    // the front is cut off. The loop ends only when next_page_url is null: a last page that named
    // another would keep it going until the test times out.
    const path = next.replace(`${market.marketplace.url}/sites/gr/api`, "");
    const { body }: Answer = await market.call("maria", "GET", path);
    seen.push(...body.users.map((user: { id: string }) => user.id));
    next = body.paginator.next_page_url;
  }
  // The order of the entries doesn't matter here, but their number does: arrays, unlike sets,
  // would show an entry that came on two pages.
  expect(seen.toSorted()).toEqual(all.toSorted());
});

test("accounts and listings hold on every site, feeds have those of their own", async () => {
  // The session begins on one site and its token is used on all the others, a staging site
  // included.
  const token = await signIn("eleni@zarnel.test", "cy");
  const call = (method: string, path: string, site: string) =>
    market.call(undefined, method, path, undefined, { site, token });
  const feed = async (site: string) =>
    (await market.call(undefined, "GET", "/items", undefined, { site })).body.items.map(
      ({ id }: { id: string }) => id,
    );
  const [greek] = await feed("gr");
  await call("POST", `/me/favorites/${greek}`, "bg-staging1");
  for (const site of ["gr", "cy", "bg"]) {
    expect((await call("GET", "/me", site)).body.user.name).toBe("Ελένη Δημητρίου");
    expect((await call("GET", `/items/${greek}.json`, site)).status).toBe(200);
    // toMatchObject wants arrays of equal length, so this favourite has to be the only one that
    // she has.
    expect((await call("GET", "/me/favorites", site)).body.items).toMatchObject([{ id: greek }]);
    expect((await feed(site)).includes(greek)).toBe(site === "gr");
  }
  // Signing out on one site ends the session everywhere, as the 401 from another one shows.
  await call("POST", "/auth/logout", "cy");
  expect((await call("GET", "/me", "gr")).status).toBe(401);
});

test("a new person registers with the code from the e-mail", async () => {
  const send = (path: string, body: object) => market.call(undefined, "POST", path, body);
  // The token from this first step ties the next two together: the code is confirmed for it, and
  // the account is completed with it.
  const { token } = (await send("/auth/gateway", { email: "new@zarnel.test" })).body;
  const confirm = (code: string) =>
    send("/auth/register/confirm", { token, confirmation_code: code });
  // A wrong code doesn't use the token up, since the right one is accepted for it straight
  // afterwards.
  expect((await confirm("000000")).body.error.errors).toHaveProperty("confirmation_code");
  expect((await confirm("123456")).status).toBe(200);
  const details = { token, name: "New", password: "zarnel123", confirmation_code: "123456" };
  expect((await send("/auth/register/complete", details)).status).toBe(200);

  // signIn sends a fixed password, so the one chosen in the details above has to be the same.
  const session = { token: await signIn("new@zarnel.test") };
  const { user } = (await market.call(undefined, "GET", "/me", undefined, session)).body;
  expect(user).toMatchObject({ name: "New", confirmed: true, email: "new@zarnel.test" });
});

test("whoever writes to a seller is a buyer from then on", async () => {
  const [listing] = market.world.listings.publishedBy(market.person("nikos"));
  const isBuyer = async () => (await market.call("eleni", "GET", "/me")).body.user.buyer;
  // Holds only while no earlier test has had her write to a seller or buy something.
  expect(await isBuyer()).toBe(false);
  await market.call("eleni", "POST", `/items/${listing?.id}/messages`, { message: "Hello" });
  expect(await isBuyer()).toBe(true);
});

test("a street that nobody knows is offered in the first places of the country", async () => {
  const find = async (input: string) => {
    // The query goes straight to the simulated places service, not through the API, hence the
    // plain fetch.
    const query = new URLSearchParams({ input, components: "country:bg", language: "bg" });
    const path = `/outside/places/maps/api/place/autocomplete/json?${query}`;
    const { predictions } = (await (await fetch(market.marketplace.url + path)).json()) as {
      predictions: { place_id: string; description: string }[];
    };
    return predictions;
  };
  // The beginning of a town's name finds the town itself. Any other input is put in front of a
  // known place and takes over that place's id, so that a street can still be chosen.
  expect(await find("Варн")).toEqual([{ place_id: "bg-varna", description: "Варна" }]);
  expect((await find("ул. Шипка 5"))[0]).toEqual({
    place_id: "bg-lozenets",
    description: "ул. Шипка 5, Лозенец, София",
  });
});

test("a blocked person is refused, except for signing out", async () => {
  const refused = await market.call("blocked", "GET", "/me");
  expect([refused.status, refused.body.error.code]).toEqual([403, "user.blocked"]);
  // A blocked person's token still has to be accepted here, or he could never end his session.
  expect((await market.call("blocked", "POST", "/auth/logout")).status).toBe(200);
});

test("a simulated fault hits the next request to its path alone", async () => {
  const { world } = market;
  const get = (path: string) => market.call(undefined, "GET", path);
  // The request to another path in between must leave the fault waiting; the first one to its own
  // path uses it up, and the second is answered as usual.
  world.fail({ path: "/categories/all", status: 422, code: "nope", message: "No" });
  expect((await get("/app.json")).status).toBe(200);
  expect((await get("/categories/all")).body.error.code).toBe("nope");
  expect((await get("/categories/all")).status).toBe(200);

  world.fail({ path: "/app.json", without: ["googleOneTap"] });
  expect((await get("/app.json")).body).not.toHaveProperty("googleOneTap");
  // Half an answer can't be read, so the call ends without a body, whereas a dropped connection
  // makes the call itself fail.
  world.fail({ path: "/app.json", answer: "half" });
  expect((await get("/app.json")).body).toBeUndefined();
  world.fail({ path: "/app.json", answer: "drop" });
  await expect(get("/app.json")).rejects.toThrow();
});

test("what somebody asked for is done, even if the answer is lost or nobody waits for it", async () => {
  const { marketplace, world, tokenOf } = market;
  const path = "/me/bio";
  // Uses fetch directly because the request has to be given up halfway, which takes an abort
  // signal.
  const save = (bio: string, signal?: AbortSignal) =>
    fetch(`${marketplace.url}/sites/gr/api${path}`, {
      method: "POST",
      headers: { "content-type": "application/json", authorization: `Bearer ${tokenOf("eleni")}` },
      body: JSON.stringify({ bio }),
      signal,
    }).then((answer) => answer.json());
  const bio = () => market.person("eleni").bio?.text;

  world.fail({ path, answer: "lost" });
  await expect(save("lost")).rejects.toThrow();
  // The client saw a failure, yet the bio was saved: only the answer went missing.
  expect(bio()).toBe("lost");
  // The keys serve as the bios to save, so each case can be told from the one before.
  const slow = { "answered late": { lateness: 800 }, "done late": { delay: 800 } };
  for (const [text, fault] of Object.entries(slow)) {
    world.fail({ path, ...fault });
    const leaving = new AbortController();
    // Giving up rejects the fetch; that is expected here and mustn't fail the test.
    const saving = save(text, leaving.signal).catch(() => {});
    await expect.poll(() => world.faults).toEqual([]); // The request has arrived.
    leaving.abort();
    await saving;
    // Asks repeatedly because the work may be done only after the client has left.
    await expect.poll(bio).toBe(text);
  }
});

test("a realtime channel tells its own person alone how much is unread", async () => {
  const { marketplace, world } = market;
  const { channel } = (await market.call("maria", "GET", "/me")).body.user;
  const name = `${channel.type}-${channel.name}`;

  // Both listeners ask for the same channel, Maria's, but each with a token of their own, so that
  // only the right to it differs.
  const listen = (person: string) => {
    const client = new Pusher("key", {
      cluster: "eu",
      wsHost: "127.0.0.1",
      wsPort: marketplace.port,
      forceTLS: false,
      enabledTransports: ["ws"],
      channelAuthorization: {
        transport: "ajax",
        endpoint: `${marketplace.url}/sites/gr/api/broadcasting/auth`,
        headers: { Authorization: `Bearer ${market.tokenOf(person)}` },
      },
    });
    const subscription = client.subscribe(name);
    // Binds as soon as it is called, so it has to be called before the event can happen; an event
    // that came earlier is missed.
    const hears = (event: string) => new Promise((resolve) => subscription.bind(event, resolve));
    return { client, hears };
  };

  const own = listen("maria");
  await own.hears("pusher:subscription_succeeded");
  // Listening starts before the request that sets the event off, and the promise is awaited only
  // after it.
  const notified = own.hears("notify-user");
  const maria = market.person("maria");
  // It has to be a conversation that is read so far, or marking it wouldn't raise the count by
  // one.
  const read = world.conversations.of(maria).find((each) => !isUnread(each, maria));
  const unread = world.conversations.unreadOf(maria);
  await market.call("maria", "POST", `/chat/${read?.id}/unread`);
  expect(await notified).toEqual({ unreadConversations: unread + 1, conversationId: read?.id });

  const other = listen("nikos");
  expect(await other.hears("pusher:subscription_error")).toMatchObject({ status: 403 });
  // Open sockets would go on trying to reconnect once the marketplace is gone.
  own.client.disconnect();
  other.client.disconnect();
});

test("a video is uploaded in pieces, with the right that the API gave", async () => {
  // These are 25 bytes, which a chunk size of 10 sends as pieces of 10, 10 and 5.
  const video = Buffer.from("a video of several pieces");
  const slot = createVideoSlot(market.world, market.marketplace.url);
  // Without retry delays a refused upload fails at once instead of being tried again.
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

  // The forged try comes first and must not spoil the slot, which the rightful upload then uses.
  await expect(upload("forged")).rejects.toThrow("401");
  await upload(slot.authorization_signature);
  const played = await fetch(`${slot.upload_url}/${slot.video_id}/play`);
  expect(await played.text()).toBe(String(video));
});

test("a conversation is closed to strangers, and so is its channel", async () => {
  const { conversations } = (await market.call("maria", "GET", "/chat")).body;
  const path = `/chat/${conversations[0].id}`;
  const { conversation } = (await market.call("maria", "GET", path)).body;
  // She gets 404 rather than 403, so the answer doesn't tell her that the conversation exists.
  expect((await market.call("eleni", "GET", path)).status).toBe(404);

  const mayListen = async (person: string) => {
    const channel = `${conversation.channel.type}-${conversation.channel.name}`;
    // Sends the form that a Pusher client would send to be let into a private channel, without
    // opening a socket.
    const response = await fetch(`${market.marketplace.url}/sites/gr/api/broadcasting/auth`, {
      method: "POST",
      headers: { authorization: `Bearer ${market.tokenOf(person)}` },
      body: new URLSearchParams({ socket_id: "1.1", channel_name: channel }),
    });
    return response.ok;
  };
  expect(await mayListen("maria")).toBe(true);
  expect(await mayListen("eleni")).toBe(false);
});

test("a message about an order calls on whoever is to act, until the order has moved on", async () => {
  const { world } = market;
  const [listing] = world.listings.publishedBy(market.person("maria"));
  if (!listing) throw new Error("There is nothing to buy");
  // The order is put into the world as already paid, which spares the test the whole way through
  // the payment.
  const order = openOrder(
    world,
    {
      bundle: world.bundles.of([listing]),
      buyer: market.person("nikos"),
      delivery: "SHIPMENT",
      isAskedFor: false,
      purchaseAmount: 2000,
      shippingCost: 300,
      serviceFee: 100,
      paidFromWallet: 0,
    },
    "payment_received",
  );
  const lastMessage = async (name: string) => {
    // Reads the first conversation of the list, so the one about this order has to stand at the
    // top for both people.
    const { type, body } = (await market.call(name, "GET", "/chat")).body.conversations[0]
      .last_message;
    return [type, body.cta];
  };
  const body = { tracking_number: "ZR123456", courier_id: "11" };
  const move = async (name: string, step: string) =>
    (await market.call(name, "POST", `/payments/orders/${order.id}/${step}`, body)).status;

  expect(await lastMessage("maria")).toEqual(["order_requested", true]);
  expect(await lastMessage("nikos")).toEqual(["order_requested", false]);
  // The buyer has a part in the order but the wrong role, so 403; a stranger gets 404; the seller
  // succeeds once, and then the order is past this step, so 412.
  expect(await move("nikos", "order-request/approve")).toBe(403);
  expect(await move("eleni", "order-request/approve")).toBe(404);
  expect(await move("maria", "order-request/approve")).toBe(200);
  expect(await move("maria", "order-request/approve")).toBe(412);
  expect(await lastMessage("maria")).toEqual(["shipment_request", true]);
  expect(await move("maria", "parcels/ship")).toBe(200);
  // The message stays the same, but it stops calling for action once the parcel is on its way.
  expect(await lastMessage("maria")).toEqual(["shipment_request", false]);

  // Nobody in this test calls the API for the delivery, so the order is moved in the world itself.
  moveSimply(world, order, "deliver");
  expect(await lastMessage("nikos")).toEqual(["shipment_delivered", true]);
  // Three days without a word from the buyer are enough for the money to be released.
  world.clock.turn({ days: 3 });
  expect(order.status).toBe("payment_released");
});

test.each([
  ["el", false],
  ["bg", true],
])("what Greeks wrote is translated for whoever reads %s: %s", async (language, isOffered) => {
  const { people, conversations, listings } = market.world;
  const maria = market.person("maria");
  const [writer] = [...people.values()].filter(({ bio }) => bio?.language === "el");
  const [listing] = listings.keys();
  // Leaves the texts that others wrote to Maria: her own messages and those of other kinds are no
  // measure for the offer.
  const isRead = ({ kind, sender }: Message) => kind === "text" && sender !== maria;
  const talk = conversations.of(maria).find(({ messages }) => messages.some(isRead));
  if (!writer || !talk) throw new Error("Nobody wrote anything");
  // Cuts the conversation down to such texts, so that its last message is surely one. The array is
  // changed in place, and the second language finds it already cut.
  talk.messages.splice(0, Infinity, ...talk.messages.filter(isRead));
  const read = async (path: string, name?: string) =>
    (await market.call(name, "GET", path, undefined, { language })).body;

  expect((await read(`/items/${listing}.json`)).item.allow_translation).toBe(isOffered);
  expect((await read(`/users/${writer.id}`)).bio_translatable).toBe(isOffered);
  const { conversation } = await read(`/chat/${talk.id}`, "maria");
  expect(conversation.last_message.translatable).toBe(isOffered);
  // Asking for a translation outright has to agree with the offer: where none is offered, the
  // answer has no translations.
  const { translations } = await read(`/items/${listing}/translate`);
  expect(Boolean(translations)).toBe(isOffered);
});
