import { Subject } from "rxjs";
import { expect, it } from "vitest";
import { ImpressionsRepository } from "./impressions_repository";

it("reports seen listings in batches of 200, each once, and none of the user's own", async () => {
  const batches: string[][] = [];
  let answer = () => {};
  const impressions = new ImpressionsRepository({
    post: (_, { body } = {}) => {
      batches.push((body as { ids: string[] }).ids);
      return new Promise((resolve) => {
        answer = () => resolve({} as never);
      });
    },
  });
  const userIds = new Subject<string | undefined>();
  impressions.followUserIds(userIds);
  userIds.next("me");

  const see = (from: number, to: number) => {
    for (let id = from; id < to; id++) impressions.storeImpressionAdId(String(id), "someone");
  };
  impressions.storeImpressionAdId("mine", "me");
  see(0, 199);
  see(0, 199);
  expect(batches).toEqual([]);
  see(199, 200);
  expect(batches).toHaveLength(1);
  expect(batches[0]).toHaveLength(200);

  // What is seen meanwhile leaves with the next batch, however much it is.
  see(200, 450);
  answer();
  await Promise.resolve();
  await new Promise((resolve) => setTimeout(resolve));
  void impressions.submitImpressionAds();
  answer();
  await new Promise((resolve) => setTimeout(resolve));
  void impressions.submitImpressionAds();
  expect(batches.map((ids) => ids.length)).toEqual([200, 200, 50]);
  expect(batches.flat()).not.toContain("mine");
});
