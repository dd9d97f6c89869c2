/*
 * Checks FavoriteBloc against a fake repository whose calls are mocks and whose two change streams
 * are real. Each test starts from listing "1" of seller "maria", without a heart, with a count of
 * 4, and with "nikos" signed in. A test adds events or publishes updates, lets the pending
 * promises run out, then looks at the current state or at the list of states sent out since the
 * start.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { ChangeStream } from "@/core/data/change_stream";
import { UserDetails } from "@/core/data/models/user";
import type { FavoriteListingUpdate, UserFollowedUpdate } from "@/core/data/repository/changes";
import { InternetConnectionFailure } from "@/packages/zarnel_api/api_exception";
import {
  FavoriteAd,
  FavoriteBloc,
  FavoriteState,
  UnfavoriteAd,
  UserFollowApproved,
} from "./favorite_bloc";

const offline = new InternetConnectionFailure({ request: {} as never });
/**
 * A timer fires after the promise callbacks already queued, so handlers that await only mocks that
 * settle at once are done by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

const server = {
  favoriteAd: vi.fn(),
  unfavoriteAd: vi.fn(),
  followUser: vi.fn(),
  unfollowUser: vi.fn(),
  getUserDetails: vi.fn(),
  favoriteListingUpdates: new ChangeStream<FavoriteListingUpdate>(),
  userFollowedUpdates: new ChangeStream<UserFollowedUpdate>(),
};

let favorites: FavoriteBloc;
let states: FavoriteState[];

beforeEach(() => {
  // Clears answers as well as recorded calls, so the default answer for getUserDetails has to be
  // set after it.
  vi.resetAllMocks();
  server.getUserDetails.mockResolvedValue(new UserDetails({ id: "maria", name: "Maria" }));
  favorites = new FavoriteBloc(
    new FavoriteState("1", false, 4, false, "maria"),
    () => "nikos",
    server,
  );
  states = [];
  favorites.stream.subscribe((state) => states.push(state));
});

afterEach(() => favorites.close());

it.each([
  ["a seller that one doesn't follow", "maria", {}, true],
  ["a followed seller", "maria", { isFollowed: true }, false],
  ["oneself", "nikos", {}, false],
  ["nobody", undefined, {}, false],
])("suggests to follow after a heart for a listing of %s", async (_, seller, details, isTip) => {
  // The id "x" doesn't matter: the bloc compares the seller of the event with the signed-in user
  // and reads only isFollowed from the details.
  server.getUserDetails.mockResolvedValue(new UserDetails({ id: "x", name: "x", ...details }));
  favorites.add(new FavoriteAd(seller));
  await settle();
  expect(favorites.state).toMatchObject({ isFavorite: true, showFollowTip: isTip });
});

it("counts a heart as given although the seller can't be looked up", async () => {
  server.getUserDetails.mockRejectedValue(offline);
  favorites.add(new FavoriteAd("maria"));
  await settle();
  // One state only: the failed lookup ends in no tip, and brings no error into the state.
  expect(states).toEqual([expect.objectContaining({ isFavorite: true, error: undefined })]);
});

it("does one thing after the other, and tells what was refused", async () => {
  server.unfavoriteAd.mockRejectedValue(offline);
  favorites.add(new FavoriteAd());
  favorites.add(new UnfavoriteAd("1"));
  await settle();
  // The refused removal keeps the heart from the first event, which shows that the second began
  // from the first one's result.
  expect(states.map(({ isFavorite, error }) => [isFavorite, error])).toEqual([
    [true, undefined],
    [true, offline],
  ]);
});

it("follows what other pages do with the listing and its seller", async () => {
  server.favoriteListingUpdates.publish({ listingId: "2", isFavorite: true, favoritesCount: 9 });
  server.favoriteListingUpdates.publish({ listingId: "1", isFavorite: true });
  await settle();
  // Listing "2" leaves no state behind, and the update without a count keeps the 4.
  expect(states).toEqual([expect.objectContaining({ isFavorite: true, favoritesCount: 4 })]);
  server.userFollowedUpdates.publish({ userId: "eleni", followed: true });
  await settle();
  expect(favorites.state.isSellerFollowed).toBe(false);
  server.userFollowedUpdates.publish({ userId: "maria", followed: true });
  await settle();
  expect(favorites.state.isSellerFollowed).toBe(true);
});

it("takes a follow back that is refused", async () => {
  server.followUser.mockRejectedValue(offline);
  favorites.add(new UserFollowApproved("maria"));
  await settle();
  // The follow shows before the server answers, and the refusal brings back the earlier value.
  expect(states.map(({ isSellerFollowed }) => isSellerFollowed)).toEqual([true, false]);
});
