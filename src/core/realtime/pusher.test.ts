import { afterEach, expect, it, vi } from "vitest";
import { eventually } from "@/core/testing/eventually";
import { signInAs, startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it("lets several containers hear one channel, each with one listener for an event", async () => {
  const marketplace = await startTestMarketplace();
  const { pusher, repository } = startTestServices();
  const accessToken = await signInAs("maria");
  const { channel: name } = (await repository.getUserRecord()).channel;

  const heard = new Set<string>();
  const listen = (container: object, who: string, event = "notify-user") =>
    pusher.subscribe(name, container).bind(event, () => heard.add(who));
  const whoHears = async () => {
    heard.clear();
    await eventually(() => {
      marketplace.world.tell(name, "notify-user", {});
      expect(heard.size).toBeGreaterThan(0);
    });
    return [...heard];
  };

  const [page, sheet] = [{}, {}];
  listen(page, "page, at first");
  listen(page, "page");
  listen(sheet, "sheet");
  listen(sheet, "sheet, of something else", "another-event");
  pusher.connect(accessToken);
  expect(await whoHears()).toEqual(["page", "sheet"]);
  pusher.connect(accessToken);
  expect(await whoHears()).toEqual(["page", "sheet"]);
  pusher.unsubscribe(name, page);
  pusher.unsubscribe(name, page);
  expect(await whoHears()).toEqual(["sheet"]);
  pusher.unsubscribe(name, sheet);
  listen(page, "page again");
  expect(await whoHears()).toEqual(["page again"]);

  pusher.disconnect();
});

it("asks for a channel once at a time while the marketplace can't answer, however often it has connected", async () => {
  const { world } = await startTestMarketplace();
  const { pusher, repository } = startTestServices();
  const accessToken = await signInAs("maria");
  const { channel } = (await repository.getUserRecord()).channel;
  world.fail({ path: "/broadcasting/auth", times: 99, status: 500 });
  const [fault] = world.faults;
  const asked = () => 99 - (fault?.times ?? 0);
  const onFailure = vi.fn();
  pusher.subscribe(channel, {}).bind("pusher:subscription_error", onFailure);

  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  for (const connection of [1, 2, 3]) {
    vi.advanceTimersByTime(1_000);
    pusher.connect(accessToken);
    await eventually(() => expect(onFailure).toHaveBeenCalledTimes(connection));
  }
  vi.advanceTimersByTime(9_500);
  // Whatever the first two connections had left would have asked before this other channel does.
  await new Promise((resolve) =>
    pusher.subscribe("private-other", {}).bind("pusher:subscription_error", resolve),
  );
  expect(asked()).toBe(4);
  vi.advanceTimersByTime(1_000);
  await eventually(() => expect(asked()).toBe(5));
  pusher.disconnect();
});

/** Maria is about to listen to her channel. Gives the channels that the marketplace is asked for with JSON, in order. */
async function prepare({ answersLate = Promise.resolve() } = {}) {
  const { world } = await startTestMarketplace();
  const { pusher, repository, environment } = startTestServices();
  const accessToken = await signInAs("maria");
  const { channel } = (await repository.getUserRecord()).channel;
  const asked: string[] = [];
  const send = globalThis.fetch;
  vi.spyOn(globalThis, "fetch").mockImplementation(async (url, init) => {
    if (url !== environment.pusherAuthEndpoint) return send(url, init);
    expect(new Headers(init?.headers).get("content-type")).toBe("application/json");
    const isFirst = asked.push(JSON.parse(String(init?.body)).channel_name) === 1;
    const answer = await send(url, init);
    if (isFirst) await answersLate;
    return answer;
  });
  const onFailure = vi.fn();
  pusher.subscribe(channel, {}).bind("pusher:subscription_error", onFailure);
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  return { world, pusher, accessToken, channel, asked, onFailure };
}

const path = "/broadcasting/auth";

it.each([
  [{ status: 401 }, 401, "no more"],
  [{ status: 403 }, 403, "no more"],
  [{ status: 500 }, 500, "again"],
  [{ answer: "drop" }, 0, "again"],
] as const)("asks for a channel with JSON, and after %j (%i) %s", async (fault, status, then) => {
  const { world, pusher, accessToken, channel, asked, onFailure } = await prepare();
  world.fail({ path, times: 1, ...fault });
  pusher.connect(accessToken);
  await eventually(() => expect(onFailure).toHaveBeenCalledOnce());
  expect(onFailure).toHaveBeenCalledWith(expect.objectContaining({ status }));
  vi.advanceTimersByTime(10_000);
  const other = "private-other";
  await new Promise((resolve) =>
    pusher.subscribe(other, {}).bind("pusher:subscription_error", resolve),
  );
  expect(asked).toEqual(then === "again" ? [channel, channel, other] : [channel, other]);
  pusher.disconnect();
});

it("asks again for the connection that stands, whatever an earlier one hears late", async () => {
  let answer = () => {};
  const answersLate = new Promise<void>((resolve) => {
    answer = resolve;
  });
  const { world, pusher, accessToken, asked, onFailure } = await prepare({ answersLate });
  world.fail({ path, times: 1, status: 401 });
  pusher.connect(accessToken);
  await eventually(() => expect(world.faults).toEqual([]));
  world.fail({ path, times: 1, status: 500 });
  pusher.connect(accessToken);
  await eventually(() => expect(onFailure).toHaveBeenCalledOnce());
  answer();
  await new Promise((resolve) =>
    pusher.subscribe("private-other", {}).bind("pusher:subscription_error", resolve),
  );
  vi.advanceTimersByTime(10_000);
  await eventually(() => expect(asked).toHaveLength(4));
  pusher.disconnect();
});
