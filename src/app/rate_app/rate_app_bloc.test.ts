import { afterEach, expect, it, vi } from "vitest";
import { openTextStore } from "@/platform/preferences";
import { AppRateManager } from "./app_rate_manager";
import {
  AppRated,
  NeverAskAgain,
  RateAppBloc,
  type RateAppEvent,
  RateLater,
  RatePromptSuccess,
  RatePromptVisible,
} from "./rate_app_bloc";

afterEach(() => void vi.useRealTimers());

const day = 24 * 3600_000;

function start(rating: AppRateManager, times: number) {
  for (let i = 0; i < times; i++) rating.recordLaunch();
  return new RateAppBloc(rating);
}

const asks = async (bloc: RateAppBloc) => {
  await vi.advanceTimersByTimeAsync(0);
  return bloc.state instanceof RatePromptVisible;
};

it("asks for a rating after ten starts and five days, and again later only when told so", async () => {
  vi.useFakeTimers({ now: 0 });
  const rating = new AppRateManager(openTextStore("rating"));
  expect(await asks(start(rating, 3))).toBe(false);
  expect(rating.minLaunchesReached).toBe(false);
  expect(await asks(start(rating, 7))).toBe(false);
  expect(rating.minLaunchesReached).toBe(true);
  vi.setSystemTime(5 * day + 1);
  const asking = start(rating, 2);
  expect(await asks(asking)).toBe(true);

  asking.add(new RateLater());
  expect(await asks(asking)).toBe(false);
  vi.setSystemTime(9 * day);
  expect(await asks(start(rating, 7))).toBe(false);
  expect(await asks(start(rating, 1))).toBe(true);
});

it.each<[RateAppEvent, string]>([
  [new AppRated(4), "ratedLow"],
  [new AppRated(4.5), "ratedHigh"],
  [new NeverAskAgain(), "neverRate"],
])("an answer ends the asking: %o", async (answer, status) => {
  vi.useFakeTimers({ now: 0 });
  const rating = new AppRateManager(openTextStore(status));
  start(rating, 10);
  vi.setSystemTime(6 * day);
  const bloc = start(rating, 1);
  const answers: unknown[] = [];
  bloc.stream.subscribe((state) => answers.push(state));
  bloc.add(answer);
  expect(await asks(bloc)).toBe(false);
  expect(answers).toContainEqual(new RatePromptSuccess(status as RatePromptSuccess["status"]));
  expect(await asks(start(rating, 20))).toBe(false);
});
