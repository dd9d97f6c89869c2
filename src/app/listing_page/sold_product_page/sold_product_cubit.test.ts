/*
 * Runs the sold listing's cubit against a mocked repository and checks which states it passes
 * through. The open helper creates the page, records its states and waits for the mocked answers,
 * so a test has to arrange its failures before opening unless it is about a later refresh. The
 * change stream is a real one, through which the favourites test publishes.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { ChangeStream } from "@/core/data/change_stream";
import { Listing } from "@/core/data/models/listing";
import { SellerOtherAds, SimilarAds } from "@/core/data/models/listing_strips";
import { SoldProduct } from "@/core/data/models/sold_product";
import type { FavoriteListingUpdate } from "@/core/data/repository/changes";
import { InternetConnectionFailure } from "@/packages/zarnel_api/api_exception";
import { SoldProductCubit } from "./sold_product_cubit";
import {
  SoldProductLoaded,
  SoldProductLoading,
  type SoldProductState,
  UnavailableProduct,
} from "./sold_product_state";

const offline = new InternetConnectionFailure({ request: {} as never });
/**
 * A timer fires only after the pending promise callbacks have run, so the chain of already
 * resolved answers is finished by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

/**
 * The card says "Bike" and the loaded listing "Bike, red", so a test can tell which of the two a
 * state was made from.
 */
const card = Listing.withOnlyId("1").copyWith({ title: "Bike", image: "bike.jpg" });
const bike = new SoldProduct({ id: "1", title: "Bike, red", images: [] });
/**
 * Listing 3 is in both lists on purpose, for the test of the hearts.
 */
const others = new SellerOtherAds({ listings: [Listing.withOnlyId("2"), Listing.withOnlyId("3")] });
const similar = new SimilarAds({ listings: [Listing.withOnlyId("3")] });

const server = {
  getSoldProduct: vi.fn(),
  getSellerOtherProducts: vi.fn(),
  getSimilarProducts: vi.fn(),
  favoriteListingUpdates: new ChangeStream<FavoriteListingUpdate>(),
};

let states: SoldProductState[];

async function open(): Promise<SoldProductCubit> {
  const page = new SoldProductCubit(card, server);
  // The first state is set in the constructor, before anyone can subscribe, so it is put into the
  // list by hand.
  states = [page.state];
  page.stream.subscribe((state) => states.push(state));
  await settle();
  return page;
}

beforeEach(() => {
  // The reset also drops the answers given to the mocks, which is why the defaults are set again
  // after it.
  vi.resetAllMocks();
  server.getSoldProduct.mockResolvedValue(bike);
  server.getSellerOtherProducts.mockResolvedValue(others);
  server.getSimilarProducts.mockResolvedValue(similar);
});

it("begins with what the card told, and shows each list as it arrives", async () => {
  await open();
  expect(states[0]).toBeInstanceOf(SoldProductLoading);
  expect(states[0]?.soldProduct).toMatchObject({ title: "Bike", images: [{ xl: "bike.jpg" }] });
  const lists = states
    .filter((state) => state instanceof SoldProductLoaded)
    .map(({ sellerOtherProducts, similarProducts }) => [sellerOtherProducts, similarProducts]);
  // The loaded page comes first without lists, then with the seller's other listings, then with
  // the similar ones too. The seller's list doesn't wait for the similar one.
  expect(lists).toEqual([
    [undefined, undefined],
    [others, undefined],
    [others, similar],
  ]);
});

it("has nothing to show without the listing", async () => {
  server.getSoldProduct.mockRejectedValueOnce(offline);
  const page = await open();
  expect(page.state).toBeInstanceOf(UnavailableProduct);
  expect(page.state).toMatchObject({ exception: offline, soldProduct: { title: "Bike" } });
});

it("says that a refresh failed and keeps the page", async () => {
  const page = await open();
  // The rejection is queued after the page has opened, so it hits the refresh and not the first
  // load.
  server.getSoldProduct.mockRejectedValueOnce(offline);
  await page.loadSoldProduct();
  expect(page.state).toMatchObject({ soldProduct: bike, exception: offline });
});

it("keeps the sold listing when the others fail, and asks for them again", async () => {
  // The failure holds for one call only, so the second round of requests succeeds.
  server.getSimilarProducts.mockRejectedValueOnce(offline);
  const page = await open();
  expect(page.state).toMatchObject({ soldProduct: bike, hasFetchFailed: true });
  await page.loadOtherAds();
  expect(page.state).toMatchObject({ similarProducts: similar, hasFetchFailed: false });
});

it("fills the hearts of a listing in both lists", async () => {
  const page = await open();
  // "elsewhere" is in neither list and must change nothing. Listing 3 is the second of the
  // seller's and the only similar one, hence [false, true] and [true].
  for (const listingId of ["3", "elsewhere"]) {
    server.favoriteListingUpdates.publish({ listingId, isFavorite: true });
  }
  await settle();
  const { sellerOtherProducts, similarProducts } = page.state as SoldProductLoaded;
  const hearts = [sellerOtherProducts, similarProducts].map((ads) =>
    ads?.listings.map(({ isFavorite }) => isFavorite),
  );
  expect(hearts).toEqual([[false, true], [true]]);
});
