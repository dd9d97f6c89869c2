import { expect } from "vitest";
import type { EndpointTests } from "./endpoint_test";

export const people: EndpointTests = {
  "other people": async ({ repository, marketplace }) => {
    const { people } = marketplace.world;
    const person = [...people.values()].find(
      ({ email, bio }) => bio && !email?.startsWith("maria"),
    );
    const id = person?.id ?? "";
    expect(await repository.getUserDetails(id)).toMatchObject({ id, bio: person?.bio?.text });
    expect((await repository.getBioTranslation(id))[0]?.translation.lang).toBe("en");
    const { count } = await repository.unfollowUser(id);
    expect((await repository.followUser(id)).count).toBe(count + 1);
    expect((await repository.getFollowers()).users.map((user) => user.id)).toContain(id);
    await repository.blockUser(id);
    expect((await repository.getBlockedUsers()).map((user) => user.id)).toEqual([id]);
    await repository.unblockUser(id);
    expect(await repository.getBlockedUsers()).toEqual([]);
  },
};
