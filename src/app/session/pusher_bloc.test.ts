import { once } from "node:events";
import { createServer } from "node:http";
import { filter, firstValueFrom, Subject } from "rxjs";
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { GlobalMessagesBloc } from "@/app/common/global_messages_bloc";
import { createServices } from "@/core/create_services";
import { eventually } from "@/core/testing/eventually";
import { startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";
import type { LifecycleState } from "@/platform/lifecycle";
import { startMarketplace } from "../../../marketplace/server";
import {
  type Conversation,
  isUnread,
  partnersOf,
  say,
} from "../../../marketplace/world/conversations";
import type { Person } from "../../../marketplace/world/people";
import { typed } from "../../../marketplace/world/writing";
import { AuthenticationBloc } from "./authentication_bloc";
import { LoggedIn, LoggedOut, RefreshUser, UserUpdated } from "./authentication_event";
import { FirebaseNotificationsBloc } from "./firebase_notifications_bloc";
import { PusherBloc, type PusherState } from "./pusher_bloc";

let marketplace = await startTestMarketplace();
let realtime: PusherBloc;
let authentication: AuthenticationBloc;
const services = startTestServices();
const appLifecycle = new Subject<LifecycleState>();

beforeAll(async () => {
  authentication = new AuthenticationBloc(
    new FirebaseNotificationsBloc(),
    new GlobalMessagesBloc(),
  );
  realtime = new PusherBloc(authentication, undefined, undefined, appLifecycle);
  await signIn("maria@zarnel.test");
});
afterAll(async () => {
  realtime.close();
  authentication.close();
  await marketplace.close();
});

async function signIn(email: string) {
  const logIn = () => services.repository.authenticate("zarnel123", email);
  authentication.add(await LoggedIn.after(logIn, false));
}

const idOf = (email: string) => marketplace.world.people.withEmail(email)?.id;

/** Tells a person about unread conversations until the app has heard it. */
const hears = (email: string, unreadConversations: number) =>
  eventually(() => {
    const notice = { unreadConversations, conversationId: `c${unreadConversations}` };
    marketplace.world.tell(`private-user-${idOf(email)}`, "notify-user", notice);
    expect(realtime.state).toMatchObject({
      unreadConversations,
      lastMessageConversationId: `c${unreadConversations}`,
    });
  });

it("counts unread conversations as the marketplace tells", async () => {
  await hears("maria@zarnel.test", 7);
  const channel = `private-user-${idOf("maria@zarnel.test")}`;
  marketplace.world.tell(channel, "notify-user", { conversationId: "without a number" });
  marketplace.world.tell(channel, "notify-user", { unreadConversations: "many" });
  await hears("maria@zarnel.test", 8);
});

it("keeps the count when something else of the person's record changes", async () => {
  await hears("maria@zarnel.test", 6);
  const { id } = authentication.state.getUser;
  authentication.add(new UserUpdated(id, (user) => user.copyWith({ name: "Maria" })));
  await eventually(() => expect(realtime.state.user?.name).toBe("Maria"));
  expect(realtime.state.unreadConversations).toBe(6);
});

/** The marketplace is away until somebody has tried in vain to connect. Nobody else gets its port meanwhile. */
async function beAway(meanwhile: () => Promise<void>): Promise<void> {
  const { port } = marketplace;
  await marketplace.close();
  const nobody = createServer(({ socket }) => socket.destroy()).listen(port, "127.0.0.1");
  const attempt = once(nobody, "upgrade");
  await meanwhile();
  const [, socket] = await attempt;
  socket.destroy();
  nobody.close();
  await once(nobody, "close");
  marketplace = await startMarketplace({ port });
}

it("comes back by itself after the marketplace was away", async () => {
  await beAway(() => eventually(() => expect(realtime.state.connectionState).toBe("connecting")));
  await hears("maria@zarnel.test", 9);
});

it("has the person's record renewed when the marketplace was away at the start", async () => {
  let session!: AuthenticationBloc;
  let connection!: PusherBloc;
  const isFromLocalStorage = () => session.state.getUser.isFromLocalStorage;
  await beAway(async () => {
    session = new AuthenticationBloc(new FirebaseNotificationsBloc(), new GlobalMessagesBloc());
    const { environment, logger, userRepository } = services;
    const { pusher } = createServices(environment, logger, userRepository);
    connection = new PusherBloc(session, pusher);
    const isUnavailable = (state: PusherState) => state.connectionState === "unavailable";
    await firstValueFrom(connection.stream.pipe(filter(isUnavailable)));
    expect(isFromLocalStorage()).toBe(true);
  });
  await eventually(() => expect(isFromLocalStorage()).toBe(false));
  connection.close();
  session.close();
});

it("rests while the app is in the background, and lets open pages hear their channels again", async () => {
  const listener = vi.fn();
  const [conversation] = [...marketplace.world.conversations.keys()];
  const name = `private-conversation-${conversation}`;
  services.pusher.subscribe(name, {}).bind("notify-conversation", listener);
  const isHeard = () => {
    marketplace.world.tell(name, "notify-conversation", {});
    expect(listener).toHaveBeenCalled();
  };
  await eventually(isHeard);
  await hears("maria@zarnel.test", 99);

  appLifecycle.next("paused");
  await eventually(() => expect(realtime.state.connectionState).toBe("disconnected"));
  expect(realtime.state.userChannel).toBeUndefined();
  authentication.add(new RefreshUser());
  await eventually(() => expect(realtime.state.unreadConversations).not.toBe(99));
  expect(services.pusher.isWanted).toBe(false);
  listener.mockClear();
  appLifecycle.next("resumed");
  await eventually(isHeard);
  await hears("maria@zarnel.test", 10);
});

it("counts what is said after it has connected, but before it may listen", async () => {
  const { world } = marketplace;
  appLifecycle.next("paused");
  await eventually(() => expect(realtime.state.connectionState).toBe("disconnected"));
  world.fail({ path: "/broadcasting/auth", times: 1, delay: 300 });
  appLifecycle.next("resumed");
  await eventually(() => expect(realtime.state.connectionState).toBe("connected"));
  await services.repository.getUserIndicators(); // By now all has been asked that is asked upon connecting.
  const maria = world.people.withEmail("maria@zarnel.test") as Person;
  const read = world.conversations.of(maria).find((each) => !isUnread(each, maria)) as Conversation;
  const other = partnersOf(read).find((each) => each !== maria) as Person;
  say(world, read, other, { kind: "text", text: typed("Hello") });
  const unreadConversations = world.conversations.unreadOf(maria);
  await eventually(() => expect(realtime.state).toMatchObject({ unreadConversations }));
});

it("hears nothing of somebody who signed out, but of whoever signs in next", async () => {
  authentication.add(LoggedOut.byTap());
  await eventually(() => expect(realtime.state.user).toBeUndefined());
  expect(realtime.state.unreadConversations).toBe(0);
  expect(services.pusher.isWanted).toBe(false);
  await signIn("nikos@zarnel.test");
  await hears("nikos@zarnel.test", 3);
  marketplace.world.tell(`private-user-${idOf("maria@zarnel.test")}`, "notify-user", {
    unreadConversations: 11,
  });
  await hears("nikos@zarnel.test", 4);
});

it("hears of whoever signs in over somebody else's session", async () => {
  await signIn("maria@zarnel.test");
  await hears("maria@zarnel.test", 5);
  await signIn("nikos@zarnel.test");
  await hears("nikos@zarnel.test", 7);
});

it("notices upon its return that the session has ended on another device", async () => {
  appLifecycle.next("paused");
  await eventually(() => expect(realtime.state.connectionState).toBe("disconnected"));
  marketplace.world.accessTokens.withdraw((await services.repository.getToken()) ?? "");
  appLifecycle.next("resumed");
  await eventually(() => expect(realtime.state.user).toBeUndefined());
});
