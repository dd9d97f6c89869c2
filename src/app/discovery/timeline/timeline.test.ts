import { beforeEach, expect, it, vi } from "vitest";
import { ChangeStream } from "@/core/data/change_stream";
import { TimelineDataResults } from "@/core/data/models/timeline";
import type { FavoriteListingUpdate, UserFollowedUpdate } from "@/core/data/repository/changes";
import {
  InitialSellersUpdatesFetched,
  NextPageSellersUpdatesFetched,
  TimelineBloc,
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
const userFollowedUpdates = new ChangeStream<UserFollowedUpdate>();
const favoriteListingUpdates = new ChangeStream<FavoriteListingUpdate>();
const settle = () => vi.advanceTimersByTimeAsync(200);

async function open(): Promise<TimelineBloc> {
  const bloc = new TimelineBloc({
    userFollowedUpdates,
    favoriteListingUpdates,
    followUser: vi.fn(),
    unfollowUser: vi.fn(),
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
