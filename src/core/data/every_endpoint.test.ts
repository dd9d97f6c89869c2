import { readFileSync } from "node:fs";
import { firstValueFrom } from "rxjs";
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from "vitest";
import { Asset } from "@/core/data/media/asset";
import type { ImageUploadResultDTO } from "@/core/data/media/image_upload_result_dto";
import { TokenImageDTO } from "@/core/data/media/token_image_dto";
import type { Services } from "@/core/locator";
import { createTestServices, startTestMarketplace } from "@/core/testing/test_marketplace";
import { UnknownException, UserBlockedException } from "@/packages/zarnel_api/api_exception";
import { ZLogger } from "@/packages/zlogger/zlogger";
import { fileSize } from "@/platform/files";
import type { Marketplace } from "../../../marketplace/server";
import type { Fault } from "../../../marketplace/world/world";
import type { FavoriteListingUpdate } from "./repository/changes";
import type { Repository } from "./repository/repository";

let marketplace: Marketplace;
let services: Services;
let repository: Repository;
const endpoints = new Set<string>();
const called = new Set<string>();
const reports = vi.fn();

beforeAll(async () => {
  vi.spyOn(console, "error").mockReturnValue(); // the reports below are wanted
  marketplace = await startTestMarketplace();
  const logger = new ZLogger([{ log: reports, configureUserContext() {} }]);
  services = createTestServices({ logger });
  for (const name of Object.keys(services.api)) endpoints.add(name);
  repository = new Proxy(services.repository, {
    get(target, name: keyof Repository) {
      called.add(name);
      return target[name];
    },
  });
});

afterAll(() => marketplace.close());

beforeEach(async () => {
  marketplace.world.reset();
  await signIn("maria@zarnel.test");
  reports.mockClear();
});

async function signIn(email: string) {
  await repository.deleteToken();
  const { accessToken } = await repository.authenticate("zarnel123", email);
  await repository.persistToken(accessToken);
}

const photo = () => {
  const content = readFileSync("assets/app/icon.png").toString("base64");
  return new Asset({ path: `data:image/png;base64,${content}#/photo.jpg` });
};

describe("every endpoint is answered:", () => {
  it("the account", async () => {
    const user = await repository.getUserRecord();
    expect(user).toMatchObject({ email: "maria@zarnel.test", isTwoFactorAuthSetup: true });
    await repository.getUserIndicators();
    expect((await repository.paymentProfile()).kycStatus?.isValidated).toBe(true);
    expect(await repository.updateBio("Old radios")).toBe("Old radios");
    const { place } = await repository.updateUserDetails("Maria P.", user.place?.id);
    expect(place.id).toBe(user.place?.id);
    expect(await repository.uploadAvatar(photo())).toMatch(/^http/);
    await repository.activateVacationMode("2099-08-01");
    expect((await repository.getUserRecord()).hasVacationModeOn).toBe(true);
    await repository.deactivateVacationMode();
    await repository.toggleGoodCauseSupporter(true);
    expect(await repository.getUserRecord()).toMatchObject({
      name: "Maria P.",
      isGoodCauseSupporter: true,
      hasVacationModeOn: false,
    });
    await repository.storeFcmToken("push");
    await repository.updatePassword("zarnel123", "zarnel456", "zarnel456");
    await repository.deleteAccount("zarnel456");
    await expect(repository.getUserRecord()).rejects.toThrow();
  });

  it("other people", async () => {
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
  });

  it("signing in and up", async () => {
    const known = await repository.gatewayRedirect("maria@zarnel.test");
    expect(known).toMatchObject({ userExists: true, user: { superSeller: true } });
    const { token = "" } = await repository.gatewayRedirect("new@zarnel.test");
    await repository.submitVerificationCode(token, "123456");
    await repository.resendConfirmationCode(token);
    await repository.register("New", token, "zarnel789", "123456");
    expect(
      (await repository.authenticate("zarnel789", "new@zarnel.test")).accessToken,
    ).toBeTruthy();
    expect((await repository.socialLogin("social@zarnel.test", "google")).accessToken).toBeTruthy();

    await repository.requestResetPassword("eleni@zarnel.test");
    await repository.resetPassword("eleni@zarnel.test", lastLink(), "zarnel000");
    await signIn("unconfirmed@zarnel.test");
    await repository.resendEmailConfirmation();
    await repository.activateEmailConfirmation("confirmed@zarnel.test");
    expect(await repository.confirmAccount("zarnel123", lastLink())).toBeUndefined();
    expect((await repository.getUserRecord()).requiresConfirmation).toBe(false);

    expect(await repository.hasToken()).toBe(true);
    await repository.logout();
    await repository.deleteToken();
    expect(await repository.getToken()).toBeUndefined();
  });

  const lastLink = () => marketplace.world.letters[0]?.link?.split("/").at(-1) ?? "";

  it("proving who one is", async () => {
    await repository.startSAA();
    await repository.saaAuthorize("checksum", "123456");
    await signIn("nikos@zarnel.test");
    await repository.sendEmailVerificationCode();
    await repository.verifyEmail("123456");
    await repository.sendSMSCode(undefined, "GR", "6912345678");
    await repository.verifyPhone(undefined, "123456", "GR", "6912345678", "123456");
    expect((await repository.getUserRecord()).isTwoFactorAuthSetup).toBe(true);

    await signIn("eleni@zarnel.test");
    await repository.getSMSVerificationCode(undefined, "GR", "6912345679");
    await repository.checkSMSVerificationCode("GR", "6912345679", "123456");
    await repository.setUserStatusToSeller();
    const { phoneNumber, isSeller } = await repository.getUserRecord();
    expect(phoneNumber?.international).toBe("+306912345679");
    expect(isSeller).toBe(true);
  });

  it("listings", async () => {
    const [listing] = (await repository.getRecentlySoldAds()).slice(-1);
    expect(await repository.getSoldProduct(listing?.id ?? "")).toMatchObject({ id: listing?.id });

    const { items } = await repository.searchWithParams({ delivery: "courier" });
    const id = items[0]?.id ?? "";
    const product = await repository.getProduct(id);
    expect(product).toMatchObject({ id, buyable: true, statusDetails: { status: "published" } });
    expect(product.orderCosts?.couriersCosts).toHaveLength(3);
    expect((await repository.getProductTranslation(id))[0]?.property).toBe("description");
    expect((await repository.getSimilarProducts(id)).listings.length).toBeGreaterThan(0);
    expect((await repository.getSellerOtherProducts(id)).listings.length).toBeGreaterThan(0);
    const { options } = await repository.getReportOptions(id);
    await repository.submitReport(id, options[0]?.reason ?? "", "Too cheap");
    expect(marketplace.world.letters[0]?.subject.en).toContain("Too cheap");

    const own = (await repository.getUserRecord()).id;
    const [mine] = (await repository.getSellerAds({}, own)).items;
    const { impressionsUrl = "" } = await repository.getProduct(mine?.id ?? "");
    const impressions = await repository.getAdImpressions(impressionsUrl);
    expect(impressions.totalImpressions).toBeGreaterThan(0);
    expect(impressions.total).toBe(impressions.totalImpressions);
  });

  it("searches, page by page and saved", async () => {
    const params = { q: "", sort: "newest" };
    let result = await repository.searchWithParams(params);
    expect(result.requestParams).toEqual(params);
    const types = result.filters.map((filter) => filter.type);
    expect(types).toEqual(["category", "range-form", "geolocation", "simple", "range-bucket"]);
    const seen = result.items.map((item) => item.id);
    while (result.paginator.nextPageUrl) {
      result = await repository.getPaginatedListings(result.paginator.nextPageUrl);
      expect(result.requestParams).toEqual({ sort: "newest" });
      seen.push(...result.items.map((item) => item.id));
    }
    expect(result.paginator.currentPage).toBeGreaterThan(2);
    expect(new Set(seen).size).toBe(result.docCount);

    const chosen = { category: "530", shoe_size: "42,43", price_max: "100.0" };
    const shoes = await repository.searchWithParams(chosen);
    const savedId = await repository.saveSearch("", shoes.filters, "newest");
    const saved = await repository.getSavedSearchResult(savedId ?? "");
    expect(saved.requestParams).toEqual({ ...chosen, sort: "newest" });
    expect(saved.items.map((item) => item.id).sort()).toEqual(
      shoes.items.map((item) => item.id).sort(),
    );
    expect((await repository.searchWithParams(chosen)).savedSearch).toBe(savedId);
    await repository.renameSavedSearch(savedId ?? "", "Boots");
    const { searches } = await repository.getSavedSearches();
    expect(searches[0]).toMatchObject({ id: savedId, name: "Boots" });
    await repository.deleteSavedSearch(savedId ?? "");
    await expect(repository.getSavedSearchResult(savedId ?? "")).rejects.toThrow();

    const suggestions = await repository.searchAutocomplete(undefined, "ποδηλ");
    expect(suggestions[0]?.value).toContain("Ποδήλατο");
    expect(await repository.searchAutocomplete("300", "ποδηλ")).toEqual([]);
  });

  it("categories, favourites and what sellers added", async () => {
    const categories = await repository.getAllCategories();
    expect(categories.some((category) => !category.isLeaf)).toBe(true);
    const featured = await repository.getCategoryFeaturedListings(categories[0]?.id ?? "");
    expect(featured.listings).toHaveLength(4);

    const updates: FavoriteListingUpdate[] = [];
    const subscription = repository.favoriteListingUpdates.subscribe((update) =>
      updates.push(update),
    );
    const { items, docCount, estimatedCount } = await repository.getFavoriteListings({ page: 3 });
    expect(estimatedCount).toBe(String(docCount));
    const listingId = items[0]?.id ?? "";
    const favoritesCount = await repository.unfavoriteAd(listingId);
    expect((await repository.getFavoriteListings()).docCount).toBe(docCount - 1);
    expect(await repository.favoriteAd(listingId)).toBe(favoritesCount + 1);
    await expect(repository.favoriteAd("none")).rejects.toThrow();
    expect((await repository.getFavoriteListings()).items[0]?.id).toBe(listingId);
    expect(updates).toEqual([
      { listingId, isFavorite: false, favoritesCount },
      { listingId, isFavorite: true, favoritesCount: favoritesCount + 1 },
    ]);
    subscription.unsubscribe();

    const first = await repository.fetchTimelinedata();
    expect(first.items.every(({ seller }) => seller.isFollowed)).toBe(true);
    const { lastPage = 0 } = first.paginator;
    const inspired = await repository.fetchTimelinedata({ page: lastPage + 1, inspireMe: true });
    expect(inspired.items.some(({ seller }) => seller.isFollowed)).toBe(false);
    expect(inspired.items.length).toBeGreaterThan(0);
  });

  it("the transport of bulky items", async () => {
    const [conversation] = marketplace.world.conversations.keys();
    const id = conversation ?? "";
    const empty = await repository.createTransportationRequest(id);
    expect(empty.transportationRequest).toBeUndefined();
    const people = { first_name: "Maria", last_name: "P.", phone: "6912345678" };
    const parcel = { length: 120, width: 80, height: 0, comment: undefined };
    const way = { pickup_postal_code: "11741", delivery_postal_code: "54622" };
    const form = { ...people, ...parcel, ...way, confirm_details: true };
    const refusal = await repository.storeTransportationRequest(id, form).catch((error) => error);
    expect(Object.keys(refusal.failure.errors)).toEqual(["height"]);
    const request = await repository.storeTransportationRequest(id, { ...form, height: 90 });
    expect(request).toMatchObject({ lastName: "P.", height: 90, email: "maria@zarnel.test" });
    const { transportationRequest } = await repository.createTransportationRequest(id);
    expect(transportationRequest?.equals(request)).toBe(true);
  });

  it("the app as a whole", async () => {
    const { homeSlides, minimumVersion } = await repository.getAppConfig();
    expect(homeSlides[0]?.countries).toContain("GR");
    expect(minimumVersion).toMatch(/^\d+\.\d+\.\d+$/);
    await repository.trackVisit("https://zarnel.example/items/1");
    const send = (message: string) =>
      repository.postFeedback("", "maria@zarnel.test", message, [photo()], "Maria");
    expect(await send("Hello")).toMatchObject({ success: true });
    expect(await send("")).toMatchObject({ success: false, message: expect.any(String) });
  });

  it("and none is left out", () => {
    expect([...endpoints].filter((name) => !called.has(name))).toEqual([]);
  });
});

describe("an answer that", () => {
  it.each<[Partial<Fault>, string]>([
    [
      { without: ["user.channel"] },
      'GET /sites/gr/api/me: user: AuthenticatedUser: "channel" is missing',
    ],
    [{ answer: "nonsense" }, "GET /sites/gr/api/me: 46 characters that are incomplete or no JSON"],
    [{ answer: "half" }, "characters that are incomplete or no JSON"],
  ])("fits no record is a reported failure with a text to show: %j", async (answer, cause) => {
    marketplace.world.fail({ path: "/me", ...answer });
    const error = await repository.getUserRecord().catch((error) => error);
    expect(error).toBeInstanceOf(UnknownException);
    expect(error.message).toBe("something_went_wrong");
    expect(String(error.cause)).toContain(cause);
    expect(reports).toHaveBeenCalledExactlyOnceWith(expect.anything(), error.cause);
  });

  it("refuses the token casts doubt on the session, unless it was asked for the session itself", async () => {
    const refused: string[] = [];
    const subscription = repository.refusedRequests.subscribe(({ url }) => refused.push(url));
    await repository.persistToken("of a session that ended");
    await expect(repository.getUserRecord()).rejects.toThrow();
    await expect(repository.getFavoriteListings()).rejects.toThrow();
    expect(refused).toEqual([expect.stringContaining("/api/me/favorites")]);
    subscription.unsubscribe();
  });

  it("blocks the account says so", async () => {
    await signIn("blocked@zarnel.test");
    const error = await repository.getUserRecord().catch((error) => error);
    expect(error).toBeInstanceOf(UserBlockedException);
    expect(error.blockedExpiresAt.getTime()).toBeGreaterThan(Date.now());
  });
});

describe("photos", () => {
  it("are sent one beside the other, and each result names its photo", async () => {
    const { mediaHandler } = services;
    const results: ImageUploadResultDTO[] = [];
    mediaHandler.results.subscribe((result) => results.push(result));
    const [good, gone, cancelled] = [
      TokenImageDTO.fromAlbum(photo()),
      TokenImageDTO.fromCamera(new Asset({ path: "blob:nowhere#/gone.jpg" })),
      TokenImageDTO.fromAlbum(photo()),
    ];
    cancelled.cancelUpload();
    await Promise.all([good, gone, cancelled].map((each) => mediaHandler.upload(each)));
    expect(results).toHaveLength(2);
    const result = (photo: TokenImageDTO) => results.find(({ taskId }) => taskId === photo.taskId);
    expect(result(gone)).toMatchObject({ success: false, error: "something_went_wrong" });
    const { token = "", m = "" } = result(good)?.file ?? {};
    const again = await mediaHandler.download(m, token);
    expect(again).toMatchObject({ token, url: m, isUploading: false });
    expect(await fileSize(again.image.path)).toBe(await fileSize(good.image.path));
    const { image } = await mediaHandler.download(m, "../outside");
    expect(image.name).toBe("..%2Foutside.jpeg");
  });

  it("that the server kept without saying where have failed", async () => {
    marketplace.world.fail({ path: "/media", without: ["file"] });
    await services.mediaHandler.upload(TokenImageDTO.fromAlbum(photo()));
    const { success, error } = await firstValueFrom(services.mediaHandler.results);
    expect({ success, error }).toEqual({ success: false, error: "something_went_wrong" });
  });
});
