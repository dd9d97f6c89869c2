import { expect } from "vitest";
import { TokenImageDTO } from "@/core/data/media/token_image_dto";
import type { DynamicAttribute } from "@/core/data/models/dynamic_attribute";
import { SellProduct } from "@/core/data/models/sell_product";
import type { EndpointTests } from "./endpoint_test";

export const selling: EndpointTests = {
  "a listing is written, published, edited and sent back as it was": async ({
    repository,
    marketplace,
    photo,
  }) => {
    const [phones] = await repository.getCategorySuggestionsTextImage("Android phone 64 GB", []);
    expect(phones?.name).toBe("Smartphones");
    const [cars] = await repository.getCategorySuggestionsText("city car");
    expect(cars?.name).toBe("Cars");

    const form = await repository.getProductCategoryAttributes(cars?.id ?? "");
    const named = (name: string) => form.attributes.find((each) => each.name === name);
    expect(named("car_brand")?.options).toHaveLength(300);
    const { url = "" } = named("car_model")?.dataSource ?? {};
    const models = await repository.getDynamicAttributeDependantOptions(
      { car_brand: "alfen" },
      url,
    );
    expect(models[0]?.label).toBe("Alfen City");

    const image = TokenImageDTO.fromAlbum(photo());
    const user = await repository.getUserRecord();
    const answers: Record<string, string> = {
      condition: "good",
      year: "2015",
      car_brand: "alfen",
      car_model: "alfen-city",
      mileage: "90000",
    };
    const answer = (attribute: DynamicAttribute) => {
      const { unit } = attribute;
      return attribute.copyWith({
        selectedValue: answers[attribute.name],
        unit: unit?.select("mi"),
        options: attribute.options.map((option) =>
          option.copyWith({ selected: option.value === "roof_rack" }),
        ),
      });
    };
    const draft = SellProduct.empty.copyWith({
      title: "City car",
      description: "One owner",
      category: form.category,
      transactionType: form.priceTypes[0],
      price: "1.234,50",
      location: user.place,
      images: [image.copyWith({ token: "automobile.1" })],
      productCategoryAttributes: form.copyWith({ attributes: form.attributes.map(answer) }),
      canMail: false,
    });
    const refusal = await repository
      .submitAd(draft.copyWith({ title: " ", images: [] }))
      .catch((error) => error);
    expect(Object.keys(refusal.failure.errors)).toEqual(["title", "images"]);
    const { id, isPublished, userConfirmed } = await repository.submitAd(draft);
    expect([isPublished, userConfirmed]).toEqual([true, true]);
    const again = await repository.submitAd(draft).catch((error) => error);
    expect(again.failure).toMatchObject({ code: "item.duplicate", raw: { error: { ad: { id } } } });

    const editable = await repository.getEditableProduct(id);
    expect(editable).toMatchObject({ id, title: "City car", price: "1.234,50", allowBid: true });
    expect(editable.toMap()).toEqual({
      ...draft.toMap(),
      is_approved: true,
      parcel_details: { weight: null },
      availableCourierOptions: [],
      boxNowCourier: undefined,
    });
    marketplace.world.fail({ path: "/pictures/automobile.1/m", status: 404 });
    const withLostPhoto = await repository.getEditableProduct(id);
    expect(withLostPhoto.toMap()).toEqual(editable.toMap());
    expect(withLostPhoto.images[0]?.image.path).toBe(editable.images[0]?.url);
    await repository.updateAd(editable.copyWith({ title: "Town car" }));
    expect((await repository.getProduct(id)).title).toBe("Town car");
  },

  "one's own listings": async ({ repository, marketplace }) => {
    const active = await repository.getActiveListings();
    expect(active).toMatchObject({ adsReindexing: false, docCount: active.items.length });
    expect((await repository.getActiveListings("no such thing")).items).toEqual([]);
    const preview = await repository.getDisabledPreviewListings();
    const hidden = await repository.getOwnDisabledListings("hidden");
    expect(hidden.items.map(({ id }) => id)).toEqual(preview.hidden.map(({ id }) => id));
    const id = hidden.items[0]?.id ?? "";
    await repository.unhideAd(id);
    await repository.hideAd(id);
    await repository.acceptAdminAction(preview.paused[0]?.id ?? "");

    const expiring = await repository.getExpiredAds();
    const [first, second] = expiring.map(({ listing }) => listing.id);
    expect(expiring[0]?.expiresAt?.getTime()).toBeLessThan(Date.now());
    const { categories, defaultCategoryId } = await repository.getRenewCategories(first ?? "");
    expect(categories[0]?.id).toBe(defaultCategoryId);
    expect(await repository.renewAd(first ?? "")).toBe(first);
    await repository.renewMultipleExpiredAds([second ?? ""]);
    expect(await repository.getExpiredAds()).toEqual([]);

    const [reason] = await repository.getAdRemovalForm(id);
    expect(reason?.label).toBe("Sold it on Zarnel");
    await repository.deleteAd(id, { rating: 8, reason: reason?.key, wantsReply: false });
    expect(marketplace.world.letters[0]?.subject.en).toContain('"reply":0');
    await expect(repository.getProduct(id)).rejects.toThrow();
  },
};
