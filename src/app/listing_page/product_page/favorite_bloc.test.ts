import { afterEach, beforeEach, expect, it, vi } from "vitest";
import type { Api } from "@/core/data/api/api";
import { UserDetails } from "@/core/data/models/user";
import { createRepository } from "@/core/data/repository/repository";
import { UserRepository } from "@/core/data/user_repository";
import { replaceServices, type Services } from "@/core/locator";
import { InternetConnectionFailure } from "@/packages/zarnel_api/api_exception";
import {
  FavoriteAd,
  FavoriteBloc,
  FavoriteState,
  UnfavoriteAd,
  UserFollowApproved,
} from "./favorite_bloc";

const offline = new InternetConnectionFailure({ request: {} as never });
const settle = () => new Promise((resolve) => setTimeout(resolve));

const server = {
  favoriteAd: vi.fn(),
  unfavoriteAd: vi.fn(),
  followUser: vi.fn(),
  unfollowUser: vi.fn(),
  getUserDetails: vi.fn(),
};
const repository = createRepository(server as Partial<Api> as Api, new UserRepository());

let favorites: FavoriteBloc;
let states: FavoriteState[];

beforeEach(() => {
  vi.resetAllMocks();
  replaceServices({ repository } as Services);
  server.getUserDetails.mockResolvedValue(new UserDetails({ id: "maria", name: "Maria" }));
  favorites = new FavoriteBloc(
    new FavoriteState("1", false, 4, false, "maria"),
    () => "nikos",
    repository,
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
  server.getUserDetails.mockResolvedValue(new UserDetails({ id: "x", name: "x", ...details }));
  favorites.add(new FavoriteAd(seller));
  await settle();
  expect(favorites.state.isFavorite).toBe(true);
  expect(states.some(({ showFollowTip }) => showFollowTip)).toBe(isTip);
});

it("counts a heart as given although the seller can't be looked up", async () => {
  server.getUserDetails.mockRejectedValue(offline);
  favorites.add(new FavoriteAd("maria"));
  await settle();
  expect(states).toEqual([expect.objectContaining({ isFavorite: true, error: undefined })]);
});

it("does one thing after the other, and tells what was refused", async () => {
  server.unfavoriteAd.mockRejectedValue(offline);
  favorites.add(new FavoriteAd());
  favorites.add(new UnfavoriteAd("1"));
  await settle();
  expect(favorites.state.isFavorite).toBe(true);
  expect(states.flatMap(({ error }) => error ?? [])).toEqual([offline]);
});

it("follows what other pages do with the listing and its seller", async () => {
  repository.favoriteListingUpdates.publish({
    listingId: "2",
    isFavorite: true,
    favoritesCount: 9,
  });
  repository.favoriteListingUpdates.publish({ listingId: "1", isFavorite: true });
  await settle();
  expect(states).toEqual([expect.objectContaining({ isFavorite: true, favoritesCount: 4 })]);
  repository.userFollowedUpdates.publish({ userId: "eleni", followed: true });
  await settle();
  expect(favorites.state.isSellerFollowed).toBe(false);
  repository.userFollowedUpdates.publish({ userId: "maria", followed: true });
  await settle();
  expect(favorites.state.isSellerFollowed).toBe(true);
});

it("takes a follow back that is refused", async () => {
  server.followUser.mockRejectedValue(offline);
  favorites.add(new UserFollowApproved("maria"));
  await settle();
  expect(states.map(({ isSellerFollowed }) => isSellerFollowed)).toEqual([true, false, false]);
  expect(favorites.state.error).toBe(offline);
});

it("carries out what was tapped although the page is gone, and tells what was refused", async () => {
  server.followUser.mockRejectedValue(offline);
  favorites.add(new FavoriteAd());
  favorites.add(new UnfavoriteAd("1"));
  favorites.close();
  await settle();
  expect(server.unfavoriteAd).toHaveBeenCalledOnce();
  favorites.add(new UserFollowApproved("maria"));
  await settle();
  expect(favorites.state.error).toBe(offline);
});

it("stays without a heart that was taken back before it was answered", async () => {
  favorites.add(new FavoriteAd());
  favorites.add(new UnfavoriteAd("1"));
  await settle();
  const hearts = states.map(({ isFavorite }) => isFavorite);
  expect(hearts.slice(hearts.indexOf(false))).not.toContain(true);
});
