import { filter, firstValueFrom, Subject, startWith } from "rxjs";
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import {
  GlobalMessagesBloc,
  SignedInGlobalMessage,
  SignedOutGlobalMessage,
} from "@/app/common/global_messages_bloc";
import { RecentCategoriesCubit } from "@/app/home/recent_categories_cubit";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import { Category } from "@/core/data/models/category";
import { UserRepository } from "@/core/data/user_repository";
import type { CountryOption } from "@/core/environment/country_option";
import { eventually } from "@/core/testing/eventually";
import { startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";
import { formatLocalDateTime } from "@/packages/record/date_time";
import { personal, unfinished } from "@/platform/personal";
import { openTextStore, preferences } from "@/platform/preferences";
import { webStorage } from "@/platform/preferences/web_storage";
import { pushToken } from "@/platform/push_messages";
import { readSecret } from "@/platform/secure_store";
import { beginTurn } from "@/platform/turn";
import { AuthenticationBloc } from "./authentication_bloc";
import {
  AppStarted,
  LoggedIn,
  LoggedOut,
  NotificationTokenChanged,
  RefreshIndicators,
  RefreshUser,
  UserUpdated,
} from "./authentication_event";
import {
  AuthenticationAuthenticated,
  AuthenticationError,
  AuthenticationLoading,
  type AuthenticationState,
  AuthenticationUnauthenticated,
} from "./authentication_state";
import { FirebaseNotificationsBloc } from "./firebase_notifications_bloc";

const marketplace = await startTestMarketplace();
const users = new UserRepository();
const closers: (() => void)[] = [];

beforeEach(() => marketplace.world.reset());
afterEach(async () => {
  vi.useRealTimers();
  for (const close of closers.splice(0)) close();
  await startTestServices({ users }).repository.deleteToken();
  personal.clear();
});

/** The app as it starts, or starts again, on a country's site. */
function openApp(country: CountryOption = "greece") {
  const services = startTestServices({ country, users });
  const online = new Subject<boolean>();
  const messages = new GlobalMessagesBloc();
  const notifications = new FirebaseNotificationsBloc();
  const { repository } = services;
  const authentication = new AuthenticationBloc(notifications, messages, repository, users, online);
  const seen: string[] = [];
  authentication.stream.subscribe((state) => seen.push(state.constructor.name));
  const close = () => {
    authentication.close();
    notifications.close();
  };
  closers.push(close);
  return { ...services, authentication, messages, online, seen, close };
}

type App = ReturnType<typeof openApp>;

const until = ({ authentication }: App, isReached: (state: AuthenticationState) => boolean) =>
  firstValueFrom(authentication.stream.pipe(startWith(authentication.state), filter(isReached)));

const isSignedIn = (state: unknown) =>
  state instanceof AuthenticationAuthenticated && !state.user.isFromLocalStorage;
const isSignedOut = (state: unknown) => state instanceof AuthenticationUnauthenticated;

const logIn = ({ repository }: App, email = "maria@zarnel.test") =>
  LoggedIn.after(() => repository.authenticate("zarnel123", email), true);

async function signIn(app: App, email?: string) {
  await until(app, isSignedOut);
  app.authentication.add(await logIn(app, email));
  await until(app, isSignedIn);
}

/** All that the session had to do by now is done, its requests included: events wait for their turn. */
const isIdle = ({ authentication }: App) =>
  new Promise<void>((resolve) => {
    const update = (user: AuthenticatedUser) => {
      resolve();
      return user;
    };
    authentication.add(new UserUpdated(authentication.state.getUser.id, update));
  });

/** Gives how many requests have met the fault so far. */
function fail(path: string, fault: object) {
  marketplace.world.fail({ path, times: 9, ...fault });
  const added = marketplace.world.faults.at(-1);
  const { times = 0 } = added ?? {};
  return () => times - (added?.times ?? 0);
}

describe("a session that the device remembers", () => {
  beforeEach(async () => {
    const app = openApp();
    await signIn(app);
    expect(app.messages.state).toBeInstanceOf(SignedInGlobalMessage);
    app.close();
  });

  it("shows its user without a connection, and the server's record once there is one", async () => {
    const failures = fail("/me", { answer: "drop" });
    const app = openApp();
    await until(app, (state) => state instanceof AuthenticationAuthenticated);
    await isIdle(app);
    expect(failures()).toBeGreaterThan(0);
    expect(app.authentication.state.getUser).toMatchObject({
      email: "maria@zarnel.test",
      isFromLocalStorage: true,
    });
    marketplace.world.faults = [];
    app.online.next(true);
    await until(app, isSignedIn);
  });

  it("outlasts a vault that doesn't give up the token at first", async () => {
    vi.spyOn(users.accessToken, "get").mockRejectedValueOnce(new Error("locked"));
    const app = openApp();
    await until(app, (state) => state instanceof AuthenticationAuthenticated);
    await isIdle(app);
    expect(app.authentication.state.getUser.isFromLocalStorage).toBe(true);
    app.online.next(true);
    await until(app, isSignedIn);
  });

  it("doesn't stand in for the next person's, whose record can't be had", async () => {
    const app = openApp();
    await until(app, isSignedIn);
    const loggedIn = await logIn(app, "nikos@zarnel.test");
    fail("/me", { answer: "drop" });
    app.seen.length = 0;
    app.authentication.add(loggedIn);
    await until(app, isSignedOut);
    expect(app.seen).not.toContain(AuthenticationAuthenticated.name);
  });

  it("leaves the recent searches to the same person, who signs in over it", async () => {
    const app = openApp();
    await until(app, isSignedIn);
    await app.repository.addQuery("bicycle");
    app.authentication.add(await logIn(app));
    await until(app, (state) => state instanceof AuthenticationLoading);
    await until(app, isSignedIn);
    expect(await app.repository.getLastQueries()).toHaveLength(1);
  });

  it("leaves nothing to whoever signs in over it", async () => {
    const app = openApp();
    await until(app, isSignedIn);
    await app.repository.addQuery("bicycle");
    const recent = new RecentCategoriesCubit(app.authentication, app.repository);
    const category = { id: "1", name: "Bicycles", has_shipment: true, categories: [] };
    await recent.addRecentCategory(Category.fromJson(category));
    expect(recent.state.categories).toHaveLength(1);
    await eventually(async () => expect(await users.getFcmToken()).toBeDefined());
    app.authentication.add(await logIn(app, "nikos@zarnel.test"));
    await until(app, () => app.authentication.state.user?.name === "Νίκος Γεωργίου");
    expect(await app.repository.getLastQueries()).toEqual([]);
    await eventually(() => expect(recent.state.categories).toEqual([]));
    const nikos = marketplace.world.people.withEmail("nikos@zarnel.test");
    await eventually(() => expect(nikos?.pushTokens.size).toBe(1));
  });

  it.each([
    ["refuses the token", { status: 401 }, false],
    ["fails", { status: 500 }, true],
    ["refuses this version of the app", { status: 412, code: "unsupported_app_version" }, true],
    ["has blocked the account", { status: 403, code: "user.blocked" }, true],
    ["answers nonsense", { answer: "nonsense" }, true],
  ])("when the server %s", async (_, fault, stays) => {
    const failures = fail("/me", fault);
    const app = openApp();
    await until(app, stays ? (state) => state instanceof AuthenticationAuthenticated : isSignedOut);
    if (stays) await isIdle(app);
    expect(failures()).toBeGreaterThan(0);
    expect(app.authentication.state instanceof AuthenticationAuthenticated).toBe(stays);
    expect((await readSecret("token")) !== undefined).toBe(stays);
    expect((await users.getStoredUser()) !== undefined).toBe(stays);
    if (!stays) {
      expect(app.seen).toEqual([
        AuthenticationAuthenticated.name,
        AuthenticationError.name,
        AuthenticationLoading.name,
        AuthenticationUnauthenticated.name,
      ]);
    }
  });
});

it.each([
  [new RefreshUser(), "/me"],
  [new RefreshIndicators(), "/me/indicators"],
])(
  "a session outlasts a server in trouble, and ends when %o finds the token refused",
  async (event, path) => {
    const app = openApp();
    await signIn(app);
    const failures = fail(path, { status: 500 });
    app.authentication.add(event);
    await isIdle(app);
    expect(failures()).toBeGreaterThan(0);
    expect(isSignedIn(app.authentication.state)).toBe(true);
    marketplace.world.faults = [];
    fail(path, { status: 401 });
    app.authentication.add(event);
    await until(app, isSignedOut);
    expect(await readSecret("token")).toBeUndefined();
  },
);

describe("a request that the server refuses", () => {
  const refused = async (app: App) => {
    const asked = vi.spyOn(app.repository, "getUserRecord");
    fail("/me/searches", { status: 401 });
    const requests = [1, 2, 3].map(() => app.repository.getSavedSearches().catch(() => {}));
    await Promise.all(requests);
    await eventually(() => expect(asked).toHaveBeenCalled());
    return asked;
  };

  it("says nothing of the session while the server knows the person", async () => {
    const app = openApp();
    await signIn(app);
    const asked = await refused(app);
    await isIdle(app);
    expect(asked).toHaveBeenCalledTimes(1);
    expect(isSignedIn(app.authentication.state)).toBe(true);
  });

  it("ends a session that is over, once, and tells why, whatever the phone's clock says", async () => {
    const app = openApp();
    await signIn(app);
    vi.setSystemTime(Date.now() - 3600_000);
    fail("/me", { status: 401 });
    const asked = await refused(app);
    await until(app, isSignedOut);
    expect(asked).toHaveBeenCalledTimes(1);
    expect(app.messages.state).toEqual(new SignedOutGlobalMessage("session_ended"));
  });
});

it.each([
  ["is over", 401, false],
  ["holds", 200, true],
  ["can't be looked up", 500, true],
])(
  "right after a refusal it is certain whether somebody is signed in: their session %s",
  async (_, status, isIn) => {
    const app = openApp();
    await signIn(app);
    fail("/me/searches", { status: 401 });
    if (status !== 200) fail("/me", { status });
    await app.repository.getSavedSearches().catch(() => {});
    expect(await app.authentication.isSignedIn()).toBe(isIn);
  },
);

it("a session that can't begin tells what was done before it", async () => {
  const app = openApp();
  await until(app, isSignedOut);
  const request = () => app.repository.authenticate("zarnel123", "maria@zarnel.test");
  const loggedIn = await LoggedIn.after(request, false, "password_changed_log_in");
  fail("/me", { status: 500 });
  app.authentication.add(loggedIn);
  await until(app, isSignedOut);
  expect(app.messages.state).toEqual(new SignedOutGlobalMessage("password_changed_log_in"));
  expect(await readSecret("token")).toBeUndefined();
});

it("a token that the vault doesn't take ends the sign-in with a reason", async () => {
  const app = openApp();
  await until(app, isSignedOut);
  vi.spyOn(app.repository, "persistToken").mockRejectedValueOnce(new Error("locked"));
  app.seen.length = 0;
  app.authentication.add(await LoggedIn.after(async () => ({ accessToken: "t1" }), true));
  await eventually(() => expect(app.seen.at(-1)).toBe(AuthenticationUnauthenticated.name));
  expect(app.seen).toContain(AuthenticationError.name);
});

describe("signing out", () => {
  it("leaves nothing behind, even when the server can't be told", async () => {
    const app = openApp();
    await signIn(app);
    await app.repository.addQuery("bicycle");
    await unfinished.write("draft", "A listing");
    await eventually(async () => expect(await users.getFcmToken()).toBeDefined());
    fail("/auth/logout", { answer: "drop" });
    app.authentication.add(LoggedOut.byTap());
    await until(app, isSignedOut);
    expect(await app.repository.hasToken()).toBe(false);
    expect(await readSecret("token")).toBeUndefined();
    expect([...personal.keys(), ...unfinished.keys()]).toEqual([]);
  });

  it("waits for no server, which hears afterwards whose session it was", async () => {
    const app = openApp();
    await signIn(app);
    const { accessTokens } = marketplace.world;
    const token = (await app.repository.getToken()) ?? "";
    const user = await app.repository.getUserRecord();
    const asked = vi.spyOn(app.repository, "getUserRecord");
    asked.mockReturnValueOnce(until(app, isSignedOut).then(() => user));
    fail("/auth/logout", { delay: 1500 });
    app.authentication.add(new RefreshUser());
    await eventually(() => expect(asked).toHaveBeenCalled());
    app.authentication.add(LoggedOut.byTap());
    await until(app, isSignedOut);
    expect(accessTokens.holderOf(token)).toBeDefined();
    expect(await readSecret("token")).toBeUndefined();
    expect(app.messages.state).toEqual(new SignedOutGlobalMessage("user_was_signed_out"));

    await signIn(app, "nikos@zarnel.test");
    await eventually(() => expect(accessTokens.holderOf(token)).toBeUndefined());
    expect((await users.getStoredUser())?.name).toBe("Νίκος Γεωργίου");
    expect(app.authentication.state.getUser.name).toBe("Νίκος Γεωργίου");
  });

  it.each(["starts again", "is online again", "belongs to somebody else"])(
    "without a connection ends the push token once the phone %s",
    async (next) => {
      const app = openApp();
      await signIn(app);
      const former = await pushToken();
      const remove = webStorage.removeItem;
      const offline = vi.spyOn(webStorage, "removeItem").mockImplementation((key) => {
        if (key === "push/token") throw new Error("offline");
        remove(key);
      });
      app.authentication.add(LoggedOut.byTap());
      await until(app, isSignedOut);
      expect(await pushToken()).toBe(former);
      offline.mockRestore();
      if (next !== "belongs to somebody else") {
        if (next === "is online again") app.online.next(true);
        else openApp();
        await eventually(() => expect(webStorage.getItem("push/token")).toBeNull());
      } else {
        await signIn(app, "nikos@zarnel.test");
        const nikos = marketplace.world.people.withEmail("nikos@zarnel.test");
        await eventually(() => expect(nikos?.pushTokens.size).toBe(1));
        expect(nikos?.pushTokens).not.toContain(former);
      }
    },
  );

  it("is done when the country changes before the server has answered, and ends no later session", async () => {
    const greek = openApp();
    await signIn(greek);
    const logout = vi.spyOn(greek.repository, "logout");
    const late = fail("/auth/logout", { delay: 400 });
    greek.authentication.add(LoggedOut.byTap());
    await eventually(() => expect(late()).toBe(1));
    greek.close();
    await eventually(async () => expect(await users.getStoredUser()).toBeUndefined());
    const bulgarian = openApp("bulgaria");
    await signIn(bulgarian, "nikos@zarnel.test");
    await logout.mock.results[0]?.value;
    await isIdle(bulgarian);
    expect(bulgarian.authentication.state.getUser.name).toBe("Νίκος Γεωργίου");
    expect(await readSecret("token")).toBe(await bulgarian.repository.getToken());
    expect((await users.getStoredUser())?.name).toBe("Νίκος Γεωργίου");
    // The device is known to the server as the next person's.
    const nikos = marketplace.world.people.withEmail("nikos@zarnel.test");
    await eventually(() => expect(nikos?.pushTokens.size).toBe(1));
  });
});

it("nothing that one person asked for lands with the next on the same phone", async () => {
  const app = openApp();
  await signIn(app);
  const hearts: string[] = [];
  app.repository.favoriteListingUpdates.subscribe(({ listingId }) => hearts.push(listingId));
  const { world } = marketplace;
  const [maria, nikos] = ["maria", "nikos"].map((name) =>
    world.people.withEmail(`${name}@zarnel.test`),
  );
  const [listing] = nikos ? world.listings.publishedBy(nikos) : [];
  const id = listing?.id ?? "";
  for (const status of [503, 401]) world.fail({ path: "/me", method: "PUT", delay: 500, status });
  world.fail({ path: `/me/favorites/${id}`, lateness: 500 });
  const asked = [app.repository.updateUserDetails("Mary"), app.repository.favoriteAd(id)];

  app.authentication.add(await logIn(app, "nikos@zarnel.test"));
  await until(app, () => app.authentication.state.user?.name === "Νίκος Γεωργίου");
  await Promise.all(asked);
  expect([maria?.name, nikos?.name]).toEqual(["Mary", "Νίκος Γεωργίου"]);
  expect(hearts).toEqual([]);
});

it("a window that was left open changes nothing of the next person's", async () => {
  const app = openApp();
  await signIn(app);
  // Another window has begun a new turn.
  await preferences.write("turn", "Nikos'");
  const kept = { secure: "token", personal: "user_record", unfinished: "draft" };
  const stores = Object.entries(kept).map(([name, key]) => ({ store: openTextStore(name), key }));
  for (const { store, key } of stores) await store.write(key, "Nikos'");
  fail("/me", { status: 401 });
  app.authentication.add(new RefreshUser());
  await until(app, isSignedOut);
  app.authentication.add(LoggedOut.byTap());
  await until(app, (state) => state instanceof AuthenticationUnauthenticated && state.hasLeft);
  await unfinished.write("draft", "Maria's");
  expect(stores.map(({ store, key }) => store.read(key))).toEqual(["Nikos'", "Nikos'", "Nikos'"]);
  expect(await app.repository.hasToken()).toBe(false);
  beginTurn();
});

describe("a late answer", () => {
  const happenings = {
    "Nikos signs in": async (app: App) => {
      app.authentication.add(await logIn(app, "nikos@zarnel.test"));
      await until(app, ({ user }) => user?.email === "nikos@zarnel.test");
    },
    "logs out": async (app: App) => {
      app.authentication.add(LoggedOut.byTap());
      await until(app, isSignedOut);
    },
    "the session ends": async (app: App) => {
      fail("/me", { status: 401, times: 2 });
      app.authentication.add(new RefreshUser());
      await until(app, isSignedOut);
    },
  };

  it.each<["log-in" | "deletion", (keyof typeof happenings)[], string | undefined]>([
    ["log-in", ["the session ends"], "maria"],
    ["log-in", ["Nikos signs in"], "nikos"],
    ["log-in", ["Nikos signs in", "logs out"], undefined],
    ["deletion", [], undefined],
    ["deletion", ["logs out", "Nikos signs in"], "nikos"],
  ])("to Maria's %s after %j leaves %s there", async (request, meanwhile, expected) => {
    const app = openApp();
    await signIn(app);
    let answer = () => {};
    const answered = new Promise<void>((resolve) => {
      answer = resolve;
    });
    const { accessToken } = await app.repository.authenticate("zarnel123", "maria@zarnel.test");
    const asking =
      request === "log-in"
        ? LoggedIn.after(() => answered.then(() => ({ accessToken })), true)
        : LoggedOut.after(() => answered);
    for (const each of meanwhile) await happenings[each](app);
    answer();
    const loggedInOrOut = await asking;
    // The last event looks anew at whom the device remembers.
    const isRestored = (state: AuthenticationState) =>
      state.user?.isFromLocalStorage ||
      (state instanceof AuthenticationUnauthenticated && !state.hasLeft);
    const restored = firstValueFrom(app.authentication.stream.pipe(filter(isRestored)));
    app.authentication.add(loggedInOrOut);
    app.authentication.add(new AppStarted());
    expect((await restored).user?.email).toBe(expected && `${expected}@zarnel.test`);
  });
});

it("uploads a push token that is new to the server or wasn't sent for eight days", async () => {
  const app = openApp();
  await signIn(app);
  await eventually(async () => expect(await users.getFcmToken()).toBeDefined());
  const maria = marketplace.world.people.withEmail("maria@zarnel.test");
  const hour = 3600_000;
  const uploads = async (token: string, sentAgo: number) => {
    await personal.write("fcm_token", "known");
    const sentAt = new Date(Date.now() - sentAgo);
    await personal.write("fcm_token_touched_at", formatLocalDateTime(sentAt));
    maria?.pushTokens.clear();
    app.authentication.add(new NotificationTokenChanged(token));
    await isIdle(app);
    return maria?.pushTokens.has(token);
  };
  expect(await uploads("new", hour)).toBe(true);
  expect(await uploads("known", (8 * 24 - 1) * hour)).toBe(false);
  expect(await uploads("known", (8 * 24 + 1) * hour)).toBe(true);

  fail("/me/fcm", { status: 500, times: 1 });
  expect(await uploads("newer", hour)).toBe(false);
  expect(await users.getFcmToken()).toBe("known");
});

it("sends a push token that the server refuses only once", async () => {
  const app = openApp();
  const sent = vi.spyOn(app.repository, "storeFcmToken");
  fail("/me/fcm", { status: 401 });
  await signIn(app);
  await eventually(() => expect(sent).toHaveBeenCalled());
  // Whenever the person is asked for, the token comes up again.
  const added = vi.spyOn(app.authentication, "add");
  app.authentication.add(new RefreshUser());
  await eventually(() => expect(added).toHaveBeenCalledWith(expect.any(NotificationTokenChanged)));
  await isIdle(app);
  expect(sent).toHaveBeenCalledTimes(1);
  expect(isSignedIn(app.authentication.state)).toBe(true);
});
