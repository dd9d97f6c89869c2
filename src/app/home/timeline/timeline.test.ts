import { beforeEach, expect, it, vi } from "vitest";
import { ChangeStream } from "@/core/data/change_stream";
import { TimelineDataResults } from "@/core/data/models/timeline";
import type { FavoriteListingUpdate, UserFollowedUpdate } from "@/core/data/repository/changes";
import {
  FollowUser,
  InitialSellersUpdatesFetched,
  NextPageSellersUpdatesFetched,
  TimelineBloc,
  UnfollowUser,
} from "./timeline_bloc";

const price_details = { type: { name: "fixed", label: "" } };

/** "anna:1,2": what a seller has added. */
function update(text: string) {
  const [name = "", ads = ""] = text.split(":");
  const user = { id: name, name, is_followed: true };
  const listing = (id: string) => ({ id, title: id, seller: user, is_favorite: false });
  return {
    user,
    category: { id: text, name: "Bikes" },
    ads: ads
      .split(",")
      .map((id) => ({ ...listing(id), price_details, images: [], boosted: false })),
    ads_count: 9,
    date: "2026-03-01T12:00:00Z",
  };
}

const pages = [["anna:1,2", "ben:3"], ["anna:2"], ["zoe:4"]];

let asked: string[];
let hasTrouble: boolean;
/** Who was followed and let go, in the order in which the server got to it. */
let changed: string[];
const userFollowedUpdates = new ChangeStream<UserFollowedUpdate>();
const favoriteListingUpdates = new ChangeStream<FavoriteListingUpdate>();
const settle = () => vi.advanceTimersByTimeAsync(200);

async function change(text: string, ms: number): Promise<never> {
  if (hasTrouble) throw new Error("refused");
  await new Promise((resolve) => setTimeout(resolve, ms));
  changed.push(text);
  return undefined as never;
}

async function open(): Promise<TimelineBloc> {
  const bloc = new TimelineBloc({
    userFollowedUpdates,
    favoriteListingUpdates,
    followUser: (id) => change(`+${id}`, 50),
    unfollowUser: (id) => change(`-${id}`, 10),
    fetchTimelinedata: async ({ page = 1, inspireMe = false } = {}) => {
      asked.push(inspireMe ? `${page} inspire` : `${page}`);
      if (hasTrouble) throw new Error("offline");
      const paginator = { current_page: page, next_page_url: page < 2 ? "more" : null };
      return TimelineDataResults.fromJson({ items: pages[page - 1]?.map(update), paginator });
    },
  });
  bloc.add(new InitialSellersUpdatesFetched());
  await settle();
  return bloc;
}

const sellers = ({ state }: TimelineBloc) => state.sellerUpdates?.map(({ seller }) => seller.id);

beforeEach(() => {
  vi.useFakeTimers();
  asked = [];
  changed = [];
  hasTrouble = false;
});

it("goes on beyond the last page only for who wants to be inspired", async () => {
  const bloc = await open();
  hasTrouble = true;
  bloc.add(new NextPageSellersUpdatesFetched());
  await settle();
  expect([sellers(bloc), bloc.state.status]).toEqual([["anna", "ben"], "success"]);
  expect(bloc.state.error).toBeDefined();
  hasTrouble = false;
  for (const inspireMe of [false, false, true]) {
    bloc.add(new NextPageSellersUpdatesFetched(inspireMe));
    await settle();
  }
  expect(sellers(bloc)).toEqual(["anna", "ben", "anna", "zoe"]);
  expect(asked).toEqual(["1", "2", "2", "3 inspire"]);
  expect(bloc.state.shouldInspireMe).toBe(true);
});

it("follows what is liked and followed elsewhere, on every card", async () => {
  const bloc = await open();
  bloc.add(new NextPageSellersUpdatesFetched());
  await settle();
  userFollowedUpdates.publish({ userId: "anna", followed: false });
  favoriteListingUpdates.publish({ listingId: "2", isFavorite: true });
  await settle();
  const { sellerUpdates = [] } = bloc.state;
  expect(sellerUpdates.map(({ seller }) => seller.isFollowed)).toEqual([false, true, false]);
  const liked = sellerUpdates.flatMap(({ ads }) => ads.filter(({ isFavorite }) => isFavorite));
  expect(liked.map(({ id }) => id)).toEqual(["2", "2"]);
});

it("who can't be followed is no failure of the list, nor the other way round", async () => {
  const bloc = await open();
  hasTrouble = true;
  bloc.add(new FollowUser("anna"));
  await settle();
  expect([bloc.state.error, bloc.state.followError]).toEqual([undefined, expect.anything()]);

  bloc.add(new NextPageSellersUpdatesFetched());
  await settle();
  const { error } = bloc.state;
  const errors = new Set<unknown>();
  bloc.stream.subscribe((state) => errors.add(state.error).add(state.followError));
  hasTrouble = false;
  bloc.add(new UnfollowUser("anna"));
  userFollowedUpdates.publish({ userId: "anna", followed: false });
  await settle();
  expect([...errors]).toEqual([error, undefined]);
});

it("the last tap on a heart decides, however long the answer to the first takes", async () => {
  const bloc = await open();
  bloc.add(new FollowUser("anna"));
  bloc.add(new UnfollowUser("anna"));
  await settle();
  expect(changed).toEqual(["+anna", "-anna"]);
});
