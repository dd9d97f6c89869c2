import { firstValueFrom, take, toArray } from "rxjs";
import { beforeEach, describe, expect, it, vi } from "vitest";
import {
  type ApiResponseException,
  InternetConnectionFailure,
  ResourceNotFoundFailure,
} from "@/packages/zarnel_api/api_exception";
import { personal } from "@/platform/personal";
import type { Api } from "./api/api";
import { AuthenticatedUser } from "./models/authenticated_user";
import { User } from "./models/user";
import { createRepository } from "./repository/repository";
import { UserRepository } from "./user_repository";

const json = {
  id: "7",
  name: "Eleni",
  email: "eleni@zarnel.test",
  confimed: true,
  channel: { name: "7", type: "private-user" },
  indicators: { unread_conversations: 3 },
  phone_number: "+30 691 234 5678",
  place: { id: null },
  two_factor_auth: { is_setup: true },
  vacation_mode: { expires_at: "2030-01-01" },
  stats: {},
};

describe("the signed-in person's record", () => {
  it("is stored without what is out of date at the next start", () => {
    const user = AuthenticatedUser.fromJson(json);
    expect(user).toMatchObject({
      confirmed: true,
      place: undefined,
      isTwoFactorAuthSetup: true,
      hasVacationModeOn: true,
      reviewsRating: 0,
      requiresConfirmation: false,
    });
    const stored = AuthenticatedUser.fromJson(JSON.parse(JSON.stringify(user.toJson())));
    expect(stored).toMatchObject({
      ...{ email: user.email, confirmed: true, phoneNumber: user.phoneNumber },
      ...{ isTwoFactorAuthSetup: false, hasVacationModeOn: false },
      indicators: { unreadConversations: 0 },
    });
    expect(User.fromAuthenticatedUser(user)).toMatchObject({ id: "7", hasVacationModeOn: false });
  });

  it.each([
    [{ confimed: undefined }, '"confirmed" or "confimed" is missing'],
    [{ two_factor_auth: {} }, '"is_setup" is missing'],
    [{ place: [] }, "place: expected object, found list"],
  ])("can't be read with %j", (change, message) => {
    expect(() => AuthenticatedUser.fromJson({ ...json, ...change })).toThrow(message);
  });

  it.each([
    [{ features: { a: null, escrow_free_transaction: true } }, { isEligibleForFreeEscrow: true }],
    [{ vacation_mode: { expires_at: "soon" } }, { hasVacationModeOn: false }],
    [{ phone_number: "+30 (691) 234-56.78" }, { phoneNumber: "+306912345678" }],
    [{ features: [] }, { isEligibleForFreeEscrow: false }],
    [{ address: [] }, { address: undefined }],
    [{ vacation_mode: [] }, { hasVacationModeOn: false }],
    [{ stats: [] }, { reviewsRating: 0 }],
    [{ stats: { reviews: { rating: 4.8 } } }, { reviewsRating: 4.8 }],
    [{ place: { id: "p1", coords: { lat: null } } }, { place: { id: "p1", coords: { lat: 0 } } }],
  ])("lets nobody be locked out by %j", (change, expected) => {
    expect(AuthenticatedUser.fromJson({ ...json, ...change })).toMatchObject(expected);
  });

  it.each(["call me", "", 306912345678])("is read without the phone number %j", (phone_number) => {
    expect(AuthenticatedUser.fromJson({ ...json, phone_number }).phoneNumber).toBeUndefined();
  });
});

describe("UserRepository", () => {
  const user = AuthenticatedUser.fromJson(json);
  const request = { method: "GET", url: "/me" } as ApiResponseException["request"];
  const getUserRecord = vi.fn<Api["getUserRecord"]>();
  let users: UserRepository;
  let repository: ReturnType<typeof createRepository>;

  beforeEach(() => {
    personal.clear();
    users = new UserRepository();
    repository = createRepository({ getUserRecord } as Partial<Api> as Api, users);
  });

  it("remembers the record for a start without a connection, and for nothing else", async () => {
    const ids = firstValueFrom(users.userIdController.pipe(take(3), toArray()));
    getUserRecord.mockResolvedValueOnce(user);
    expect(await repository.getUserRecord()).toBe(user);

    getUserRecord.mockRejectedValue(new InternetConnectionFailure({ request }));
    const stored = await repository.getUserRecord();
    expect(stored).toMatchObject({ id: "7", isFromLocalStorage: true });

    await repository.deleteUserRecord();
    await expect(repository.getUserRecord()).rejects.toThrow("no_network_error");
    expect(await ids).toEqual(["7", "7", undefined]);

    await users.persistUserRecord(user);
    getUserRecord.mockRejectedValue(new ResourceNotFoundFailure({ request }));
    await expect(repository.getUserRecord()).rejects.toThrow(ResourceNotFoundFailure);
  });

  it("takes an unreadable record as none", async () => {
    for (const text of ["{", '{"id": 7}']) {
      await personal.write("user_record", text);
      expect(await users.getStoredUser()).toBeUndefined();
      expect(personal.read("user_record")).toBeUndefined();
    }
  });

  it("keeps no record that arrives after signing out or changing the site", async () => {
    for (const leave of [
      () => users.deleteUserRecord(),
      () => createRepository({} as Api, users),
    ]) {
      let arrive = (_: AuthenticatedUser) => {};
      getUserRecord.mockReturnValueOnce(
        new Promise((resolve) => {
          arrive = resolve;
        }),
      );
      const late = repository.getUserRecord();
      await leave();
      arrive(user);
      await late;
      expect(await users.getStoredUser()).toBeUndefined();
    }
  });

  it("remembers when the push token was sent", async () => {
    await users.persistFcmToken("push");
    const age = Date.now() - ((await users.getFcmTokenTouchedAt())?.getTime() ?? 0);
    expect(age).toBeLessThan(60_000);
    await users.deleteFcmToken();
    expect(await users.getFcmTokenTouchedAt()).toBeUndefined();
  });
});
