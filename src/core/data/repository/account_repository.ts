import { filter } from "rxjs";
import { ApiResponseException, failureOf } from "@/packages/zarnel_api/api_exception";
import type { Api } from "../api/api";
import type { AuthenticatedUser } from "../models/authenticated_user";
import type { Login } from "../models/authentication";
import type { Followers } from "../models/user";
import type { UserRepository } from "../user_repository";
import type { Changes } from "./changes";

const aboutSession = /^GET .*\/api\/me(\/indicators)?$|\/api\/auth\/logout$/;

export function accountRepository(api: Api, users: UserRepository, changes: Changes) {
  const { accessToken } = users;

  /** All pages show it at once, and as it was before when it fails. */
  async function follow(userId: string, followed: boolean): Promise<Followers> {
    const { userFollowedUpdates } = changes;
    const isWanted = users.expectAnswer();
    userFollowedUpdates.publish({ userId, followed });
    try {
      const followers = await (followed ? api.followUser(userId) : api.unfollowUser(userId));
      // A listing that was reloading meanwhile may have told the old state.
      if (isWanted()) userFollowedUpdates.publish({ userId, followed });
      return followers;
    } catch (error) {
      if (isWanted()) userFollowedUpdates.publish({ userId, followed: !followed });
      throw error;
    }
  }

  return {
    /** Without a connection this is the record as it was last seen, marked as such. */
    async getUserRecord(): Promise<AuthenticatedUser> {
      const isWanted = users.expectAnswer();
      try {
        const user = await api.getUserRecord();
        if (isWanted()) await users.persistUserRecord(user);
        return user;
      } catch (error) {
        const isOffline =
          error instanceof ApiResponseException && error.message === "no_network_error";
        const stored = isOffline ? await users.getStoredUser() : undefined;
        if (!stored) throw error;
        return stored.copyWith({ isFromLocalStorage: true });
      }
    },

    deleteUserRecord: () => users.deleteUserRecord(),

    getToken: () => accessToken.get(),
    hasToken: async () => (await accessToken.get()) !== undefined,
    persistToken: (token: string | undefined) => accessToken.set(token),
    deleteToken: () => accessToken.clear(),

    /** Signed requests that the server refused, without those that are about the session itself. */
    refusedRequests: accessToken.refusals.pipe(
      filter(({ request: { method, url } }) => !aboutSession.test(`${method} ${url}`)),
    ),

    /**
     * Signs in with a password, or gives nothing where it isn't the right one. This tells what became of a
     * request that should have set it.
     */
    async tryPassword(password: string, email: string): Promise<Login | undefined> {
      try {
        return await api.authenticate(password, email);
      } catch (error) {
        if (failureOf(error).code.startsWith("user.authentication_failed")) return undefined;
        throw error;
      }
    },

    followUser: (userId: string) => follow(userId, true),
    unfollowUser: (userId: string) => follow(userId, false),
  };
}
