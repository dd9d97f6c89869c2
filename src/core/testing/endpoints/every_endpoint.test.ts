import { readFileSync } from "node:fs";
import { firstValueFrom } from "rxjs";
import { beforeAll, beforeEach, describe, expect, it, vi } from "vitest";
import type { ApiParts } from "@/core/data/api/api_parts";
import { createLaterApi } from "@/core/data/api/later_api";
import { Asset } from "@/core/data/media/asset";
import type { ImageUploadResultDTO } from "@/core/data/media/image_upload_result_dto";
import { TokenImageDTO } from "@/core/data/media/token_image_dto";
import type { Repository } from "@/core/data/repository/repository";
import type { Services } from "@/core/locator";
import { UnknownException, UserBlockedException } from "@/packages/zarnel_api/api_exception";
import { ZLogger } from "@/packages/zlogger/zlogger";
import { fileSize } from "@/platform/files";
import type { Fault } from "../../../../marketplace/world/world";
import { startTestMarketplace, startTestServices } from "../test_marketplace";
import { account } from "./account";
import { boosts } from "./boosts";
import { chat } from "./chat";
import { favorites } from "./favorites";
import { listings } from "./listings";
import { orders } from "./orders";
import { paying } from "./paying";
import { payouts } from "./payouts";
import { people } from "./people";
import { search } from "./search";
import { selling } from "./selling";
import { signingIn } from "./signing_in";
import { wallet } from "./wallet";

const marketplace = await startTestMarketplace();
let services: Services;
let repository: Repository;
const endpoints = new Set<string>();
const called = new Set<string>();
const reports = vi.fn();

beforeAll(async () => {
  const logger = new ZLogger([{ log: reports, configureUserContext() {} }]);
  services = startTestServices({ logger });
  const later = createLaterApi({} as ApiParts);
  for (const name of Object.keys({ ...services.api, ...later })) endpoints.add(name);
  repository = new Proxy(services.repository, {
    get(target, name: keyof Repository) {
      called.add(name);
      return target[name];
    },
  });
});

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

const areas = {
  ...signingIn,
  ...account,
  ...people,
  ...search,
  ...listings,
  ...favorites,
  ...chat,
  ...selling,
  ...paying,
  ...orders,
  ...wallet,
  ...payouts,
  ...boosts,
};

describe("every endpoint is answered:", () => {
  it.each(Object.entries(areas))("%s", (_, call) =>
    call({ repository, marketplace, signIn, photo }),
  );

  it("and none is left out", () => {
    expect([...endpoints].filter((name) => !called.has(name))).toEqual([]);
  });
});

/** Tells how to find what Maria has, where it is deleted, and how. */
const deletions: Record<
  string,
  [() => Promise<readonly { id?: string }[]>, (id: string) => string, (id: string) => unknown]
> = {
  "a card": [
    () => repository.getCardDetails(),
    (id) => `/payments/cards/${id}`,
    (id) => repository.deleteCard(id),
  ],
  "a bank account": [
    () => repository.getBankAccounts(),
    (id) => `/payments/bank-accounts/${id}`,
    (id) => repository.deleteBankAccount(id),
  ],
  "a saved search": [
    async () => (await repository.getSavedSearches()).searches,
    (id) => `/me/searches/${id}`,
    (id) => repository.deleteSavedSearch(id),
  ],
  "a listing": [
    async () => (await repository.getActiveListings()).items,
    (id) => `/items/${id}`,
    (id) => repository.deleteAd(id, { rating: 8, wantsReply: false }),
  ],
  "a conversation": [
    async () => (await repository.getConversations()).conversations,
    (id) => `/chat/${id}`,
    (id) => repository.leaveConversation(id),
  ],
};

it.each(Object.entries(deletions))(
  "%s is deleted, also for whoever tries again after a lost answer",
  async (_, [all, place, remove]) => {
    const [first] = await all();
    const id = first?.id ?? "";
    marketplace.world.fail({ path: place(id), method: "DELETE", answer: "half" });
    await expect(remove(id)).rejects.toThrow();
    await remove(id);
    expect((await all()).map((each) => each.id)).not.toContain(id);
  },
);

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
    const subscription = repository.refusedRequests.subscribe(({ request: { url } }) =>
      refused.push(url),
    );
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
    expect(result(gone)).toMatchObject({ success: false, error: "photo_unreadable" });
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
