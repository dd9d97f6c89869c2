import { beforeEach, expect, it, vi } from "vitest";
import { ChangeStream } from "@/core/data/change_stream";
import { Translations } from "@/core/data/models/translation";
import { Followers, User, UserDetails } from "@/core/data/models/user";
import type { UserFollowedUpdate } from "@/core/data/repository/changes";
import { InternetConnectionFailure } from "@/packages/zarnel_api/api_exception";
import { FollowUserCubit } from "./follow_user_cubit";
import { UpdateBioCubit } from "./update_bio_cubit";
import { UserPublicProfileCubit } from "./user_public_profile_cubit";

const offline = new InternetConnectionFailure({ request: {} as never });

const translation = Translations.fromJson({
  property: "bio",
  original_language: "el",
  translation: { lang: "en", text: "Old radios" },
});

const server = {
  getUserDetails: vi.fn(),
  getBioTranslation: vi.fn(),
  updateBio: vi.fn(),
  followUser: vi.fn(),
  unfollowUser: vi.fn(),
  userFollowedUpdates: new ChangeStream<UserFollowedUpdate>(),
};

const settle = () => new Promise((resolve) => setTimeout(resolve));

let profile: UserPublicProfileCubit;

beforeEach(async () => {
  vi.resetAllMocks();
  const details = { id: "1", name: "Maria", bio: "Παλιά ραδιόφωνα", bioTranslatable: true };
  server.getUserDetails.mockResolvedValue(new UserDetails(details));
  server.getBioTranslation.mockResolvedValue([translation]);
  profile = new UserPublicProfileCubit(new User({ id: "1", name: "Maria" }), server);
  await settle();
});

it("asks for nobody whose whole profile is there already", async () => {
  const followers = new Followers({ count: 2, countLabel: "2" });
  const seller = new UserDetails({ id: "2", name: "Nikos", bio: "Bicycles", followers });
  expect(new UserPublicProfileCubit(seller, server).state.shownBio).toBe("Bicycles");
  expect(server.getUserDetails).toHaveBeenCalledOnce();
});

it("translates the bio once, and shows and hides the translation", async () => {
  const first = profile.translateBio();
  await profile.translateBio();
  await first;
  expect(profile.state.shownBio).toBe("Old radios");
  profile.clearTranslation();
  expect(profile.state.shownBio).toBe("Παλιά ραδιόφωνα");
  await profile.translateBio();
  expect(profile.state.shownBio).toBe("Old radios");
  expect(server.getBioTranslation).toHaveBeenCalledOnce();
});

it.each([
  ["there is none", () => server.getBioTranslation.mockResolvedValue([])],
  ["it fails", () => server.getBioTranslation.mockRejectedValue(offline)],
])("keeps the bio as written when the translation is asked for and %s", async (_, happen) => {
  happen();
  await profile.translateBio();
  expect(profile.state).toMatchObject({ shownBio: "Παλιά ραδιόφωνα", isLoading: false });
});

it.each(["New", undefined])("forgets the translation when the bio becomes %j", async (bio) => {
  await profile.translateBio();
  server.updateBio.mockResolvedValue(bio);
  const update = new UpdateBioCubit(profile, server);
  await update.updateBio(bio ?? "");
  expect(update.state).toMatchObject({ isBioUpdateSuccess: true, isInProgress: false });
  expect(profile.state.shownBio).toBe(bio);
  expect(profile.state.translatedUsersBio).toBeUndefined();
});

it("keeps the old bio when the new one is refused", async () => {
  server.updateBio.mockRejectedValue(offline);
  const update = new UpdateBioCubit(profile, server);
  await update.updateBio("New");
  expect(update.state).toMatchObject({ isInProgress: false, error: offline });
  expect(profile.state.shownBio).toBe("Παλιά ραδιόφωνα");
});

it("follows once for two taps, and changes nothing when it fails", async () => {
  const follow = new FollowUserCubit("1", 0, "", false, server);
  server.followUser.mockResolvedValue(new Followers({ count: 1, countLabel: "1 follower" }));
  await Promise.all([follow.followUser(), follow.followUser()]);
  expect(server.followUser).toHaveBeenCalledOnce();
  expect(follow.state).toMatchObject({ isFollowing: true, followersIndication: "1 follower" });

  server.unfollowUser.mockRejectedValue(offline);
  await follow.unfollowUser();
  expect(follow.state).toMatchObject({
    isFollowing: true,
    isFollowLoadInProgress: false,
    error: offline,
  });
});

it("notices a follow that is made on another page", async () => {
  const follow = new FollowUserCubit("1", 0, "", false, server);
  server.userFollowedUpdates.publish({ userId: "1", followed: true });
  server.userFollowedUpdates.publish({ userId: "2", followed: false });
  await settle();
  expect(follow.state.isFollowing).toBe(true);
});
