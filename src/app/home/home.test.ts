import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { Category } from "@/core/data/models/category";
import type { Listing } from "@/core/data/models/listing";
import { PrivacyConsent } from "@/core/data/models/privacy_consent";
import { storeConsent } from "@/core/data/stored_consent";
import { eventually } from "@/core/testing/eventually";
import { observeBlocs } from "@/packages/bloc/observer";
import { keepStatesIn } from "@/packages/bloc/stored_state";
import { nextTry } from "@/packages/zarnel_ui/feedback/next_try";
import { phone } from "@/platform/developer_choices";
import { openTextStore } from "@/platform/preferences";
import { FacebookRetentionCubit } from "./facebook_retention_cubit";
import { HomeBloc, type HomeState } from "./home_bloc";
import { recentVisits } from "./recent_visits";

describe("the recently sold listings", () => {
  const errors: unknown[] = [];
  beforeEach(() => {
    errors.length = 0;
    observeBlocs({ onError: (_, error) => void errors.push(error) });
  });

  it("let the feeds appear when they can't be had, and come with the next try", async () => {
    const getRecentlySoldAds = vi
      .fn()
      .mockRejectedValueOnce(new Error("offline"))
      .mockResolvedValueOnce([]);
    const home = new HomeBloc({ getRecentlySoldAds });
    const states: HomeState[] = [];
    home.stream.subscribe((state) => states.push(state));

    await eventually(() => expect(states).toHaveLength(1));
    expect(states[0]).toMatchObject({ isLoaded: true, recentlySoldAds: undefined });
    expect(errors).toHaveLength(1);

    nextTry.next();
    await eventually(() => expect(home.state.recentlySoldAds).toEqual([]));
  });

  it("hold the feeds up for a moment only, and still come late", async () => {
    vi.useFakeTimers();
    const getRecentlySoldAds = () =>
      new Promise<Listing[]>((answer) => setTimeout(() => answer([]), 20_000));
    const home = new HomeBloc({ getRecentlySoldAds });
    await vi.advanceTimersByTimeAsync(1900);
    expect(home.state.isLoaded).toBe(false);
    await vi.advanceTimersByTimeAsync(200);
    expect(home.state).toMatchObject({ isLoaded: true, recentlySoldAds: undefined });
    await vi.advanceTimersByTimeAsync(18_000);
    expect(home.state.recentlySoldAds).toEqual([]);
    vi.useRealTimers();
  });
});

describe("who comes back", () => {
  const store = openTextStore("home test");
  beforeEach(async () => {
    await storeConsent(PrivacyConsent.full);
    store.delete("FacebookRetentionCubit");
    keepStatesIn(store);
    vi.useFakeTimers({ now: new Date(2026, 2, 1, 12) });
  });
  afterEach(() => {
    vi.useRealTimers();
  });

  it.each([
    { opened: [0, 1.95], events: [] },
    { opened: [0, 2, 3], events: ["d2"] },
    { opened: [0, 7, 8], events: ["d2", "d7"] },
    { opened: [0, 2, 6.9, 7, 30], events: ["d2", "d7"] },
  ])("is told once each: opened on days $opened", ({ opened, events }) => {
    phone.requests.length = 0;
    const start = Date.now();
    for (const day of opened) {
      vi.setSystemTime(start + day * 24 * 60 * 60 * 1000);
      new FacebookRetentionCubit().logUserRetention();
    }
    const sent = phone.requests.map(({ details: [name] }) => name);
    expect(sent).toEqual(events.map((day) => `fb_mobile_${day}_retention`));
  });

  it("starts anew when the stored date can't be read", () => {
    void store.write("FacebookRetentionCubit", JSON.stringify({ initial_open_date: "null" }));
    new FacebookRetentionCubit().logUserRetention();
    expect(new FacebookRetentionCubit().state.initialOpenDate).toEqual(new Date());
  });
});

it("shows recent categories as the tree has them now", () => {
  const category = (id: string, name: string, categories: object[] = []) => ({
    id,
    name,
    categories,
  });
  const tree = [
    category("1", "Vehicles", [category("11", "Cars", [category("111", "Convertibles")])]),
    category("2", "Home"),
  ].map((json) => Category.fromJson(json));
  const visited = (id: string, rootId: string) => new Category({ id, rootId, name: "Old name" });

  const recent = [visited("111", "1"), visited("12", "1"), visited("9", "9"), visited("2", "2")];
  const names = recentVisits(tree, recent).map(({ category, root }) => [category.name, root.name]);
  expect(names).toEqual([
    ["Convertibles", "Vehicles"],
    ["Home", "Home"],
  ]);
});
