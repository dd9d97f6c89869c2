import { beforeEach, expect, it, vi } from "vitest";
import { ProductNavigationData } from "@/app/listings/product_navigation_data";
import {
  AuthenticationAuthenticated,
  type AuthenticationState,
  AuthenticationUnauthenticated,
} from "@/app/session/authentication_state";
import { ChangeStream } from "@/core/data/change_stream";
import { AdImpressions } from "@/core/data/models/ad_impressions";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import { Listing } from "@/core/data/models/listing";
import { SellerOtherAds, SimilarAds } from "@/core/data/models/listing_strips";
import { PriceDetails } from "@/core/data/models/price_details";
import { Product } from "@/core/data/models/product";
import { StatusDetails } from "@/core/data/models/status_details";
import { User } from "@/core/data/models/user";
import type {
  AdBoostedUpdate,
  FavoriteListingUpdate,
  UserFollowedUpdate,
} from "@/core/data/repository/changes";
import { Cubit } from "@/packages/bloc/cubit";
import { InternetConnectionFailure } from "@/packages/zarnel_api/api_exception";
import { ProductBloc } from "./product_bloc";
import {
  FetchOtherAndSimilarAds,
  LoadProduct,
  ReLoadProduct,
  UpdateProduct,
} from "./product_event";
import {
  type ProductLoaded,
  ProductLoading,
  ProductLoadingWithId,
  type ProductState,
  UnavailableProduct,
} from "./product_state";

const offline = new InternetConnectionFailure({ request: {} as never });
const settle = () => new Promise((resolve) => setTimeout(resolve));

class Session extends Cubit<AuthenticationState> {
  constructor() {
    super(new AuthenticationUnauthenticated());
  }
  signIn = (id: string) => this.emit(new AuthenticationAuthenticated({ id } as AuthenticatedUser));
  signOut = () => this.emit(new AuthenticationUnauthenticated());
}

const bike = new Product({
  id: "1",
  title: "Bike",
  description: "Red",
  images: [],
  metadata: [],
  isFavorite: false,
  allowTranslation: false,
  impressionsUrl: "/views",
  seller: new User({ id: "maria", name: "Maria" }),
});
const listing = (id: string) =>
  new Listing({ id, title: id, description: id, image: "", priceDetails: PriceDetails.empty });
const others = new SellerOtherAds({ docCount: 3, listings: [listing("2"), listing("3")] });
const similar = new SimilarAds({ listings: [listing("3"), listing("4")] });
const views = new AdImpressions({ perDay: {}, total: 9 });

const server = {
  getProduct: vi.fn(),
  getSoldProduct: vi.fn(),
  getAdImpressions: vi.fn(),
  getSellerOtherProducts: vi.fn(),
  getSimilarProducts: vi.fn(),
  favoriteListingUpdates: new ChangeStream<FavoriteListingUpdate>(),
  adBoostedUpdates: new ChangeStream<AdBoostedUpdate>(),
  userFollowedUpdates: new ChangeStream<UserFollowedUpdate>(),
};

/** Makes the next call wait; returns how to answer it. */
function hold(request: ReturnType<typeof vi.fn>): (answer: unknown) => Promise<void> {
  let answer = (_: unknown) => {};
  request.mockImplementationOnce(
    () =>
      new Promise((resolve) => {
        answer = resolve;
      }),
  );
  return async (value) => {
    answer(value);
    await settle();
  };
}

let session: Session;
let states: ProductState[];

async function open(opened = new ProductNavigationData({ id: "1" })): Promise<ProductBloc> {
  const page = new ProductBloc(session, opened, server);
  states = [page.state];
  page.stream.subscribe((state) => states.push(state));
  await settle();
  return page;
}

beforeEach(() => {
  vi.resetAllMocks();
  session = new Session();
  server.getProduct.mockResolvedValue(bike);
  server.getAdImpressions.mockResolvedValue(views);
  server.getSellerOtherProducts.mockResolvedValue(others);
  server.getSimilarProducts.mockResolvedValue(similar);
});

it("shows what the opener knew until the listing is there", async () => {
  await open();
  expect(states[0]).toBeInstanceOf(ProductLoadingWithId);
  await open(ProductNavigationData.fromListing(listing("1")));
  expect(states[0]).toBeInstanceOf(ProductLoading);
  expect(states.at(-1)).toMatchObject({ product: bike, isEditable: false });
  expect(server.getAdImpressions).not.toHaveBeenCalled();
});

it("belongs to its seller for as long as they are signed in", async () => {
  const page = await open();
  const seen: unknown[] = [];
  for (const change of [
    () => session.signIn("maria"),
    session.signOut,
    () => session.signIn("x"),
  ]) {
    change();
    await settle();
    seen.push((page.state as ProductLoaded).isEditable);
  }
  expect(seen).toEqual([true, false, false]);
});

it("keeps what changed elsewhere while a request was on its way", async () => {
  session.signIn("maria");
  const answerViews = hold(server.getAdImpressions);
  const page = await open();
  const answerOthers = hold(server.getSellerOtherProducts);
  page.add(new FetchOtherAndSimilarAds("1"));
  await settle();
  server.adBoostedUpdates.publish({ listingId: "1" });
  await settle();
  await answerViews(views);
  const hidden = new StatusDetails({ status: "hidden" });
  page.add(new UpdateProduct((page.state.product as Product).copyWith({ statusDetails: hidden })));
  await answerOthers(others);
  expect(page.state).toMatchObject({
    isHidden: true,
    product: { boosted: true },
    adImpressions: views,
    sellerOtherProducts: others,
    similarProducts: similar,
    isFetchingOtherAds: false,
    shouldFetchOtherAndSimilarAds: false,
  });
});

it("keeps the lists that arrive while the page is refreshed, and tells its heart", async () => {
  const page = await open();
  const answer = hold(server.getProduct);
  const complete = vi.fn();
  const hearts = vi.fn();
  server.favoriteListingUpdates.subscribe(hearts);
  page.add(new ReLoadProduct(complete));
  page.add(new FetchOtherAndSimilarAds("1"));
  await settle();
  expect(complete).not.toHaveBeenCalled();
  const cheaper = bike.copyWith({ title: "Bike, cheaper", isFavorite: true });
  await answer(cheaper);
  expect(complete).toHaveBeenCalledOnce();
  expect(page.state).toMatchObject({ product: cheaper, similarProducts: similar });
  expect(hearts).toHaveBeenCalledWith({ listingId: "1", isFavorite: true });
});

it("doesn't take back by a refresh what was tapped meanwhile", async () => {
  const page = await open();
  const answer = hold(server.getProduct);
  page.add(new ReLoadProduct(() => {}));
  await settle();
  server.favoriteListingUpdates.publish({ listingId: "1", isFavorite: true });
  server.userFollowedUpdates.publish({ userId: "maria", followed: true });
  await settle();
  const told = vi.fn();
  server.favoriteListingUpdates.subscribe(told);
  server.userFollowedUpdates.subscribe(told);
  await answer(bike);
  expect(told).not.toHaveBeenCalled();
  page.add(new ReLoadProduct(() => {}));
  await settle();
  expect(told).toHaveBeenCalledTimes(2);
});

it("asks once for the other listings, and keeps the first half when the second fails", async () => {
  const page = await open();
  server.getSimilarProducts.mockRejectedValueOnce(offline);
  for (let i = 0; i < 3; i++) page.add(new FetchOtherAndSimilarAds("1"));
  await settle();
  expect(server.getSellerOtherProducts).toHaveBeenCalledOnce();
  expect(page.state).toMatchObject({
    sellerOtherProducts: others,
    hasFetchFailed: true,
    isFetchingOtherAds: false,
    shouldFetchOtherAndSimilarAds: true,
  });
  page.add(new FetchOtherAndSimilarAds("1"));
  await settle();
  expect(page.state).toMatchObject({ similarProducts: similar, hasFetchFailed: false });
});

it("drops other listings that come when the page has begun anew", async () => {
  const page = await open();
  const answer = hold(server.getSellerOtherProducts);
  page.add(new FetchOtherAndSimilarAds("1"));
  await settle();
  server.getProduct.mockRejectedValueOnce(offline);
  page.add(new LoadProduct("1"));
  await settle();
  await answer(others);
  expect(page.state).toMatchObject({ exception: offline, preview: { title: "Bike" } });
});

it("has nothing to show without the listing, and loads it when tried again", async () => {
  server.getProduct.mockRejectedValueOnce(offline);
  const page = await open();
  expect(page.state).toEqual(new UnavailableProduct(offline));
  const answer = hold(server.getProduct);
  page.add(new LoadProduct("1"));
  await settle();
  expect(page.state).toEqual(new ProductLoadingWithId("1"));
  await answer(bike);
  expect(page.state.product).toEqual(bike);
});

it("says that a refresh failed and keeps the page", async () => {
  const page = await open();
  server.getProduct.mockRejectedValueOnce(offline);
  const complete = vi.fn();
  page.add(new ReLoadProduct(complete));
  await settle();
  expect(page.state).toMatchObject({ product: bike, exception: offline });
  expect(complete).toHaveBeenCalledOnce();
});

it("fills the hearts of a listing in both lists", async () => {
  const page = await open();
  page.add(new FetchOtherAndSimilarAds("1"));
  await settle();
  server.favoriteListingUpdates.publish({ listingId: "3", isFavorite: true });
  await settle();
  const { sellerOtherProducts, similarProducts } = page.state as ProductLoaded;
  const hearts = [sellerOtherProducts, similarProducts].map((ads) =>
    ads?.listings.map(({ isFavorite }) => isFavorite),
  );
  expect(hearts).toEqual([
    [false, true],
    [true, false],
  ]);
});
