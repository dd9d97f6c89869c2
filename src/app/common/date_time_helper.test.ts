import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { DateTimeHelper, formatResponseRate } from "./date_time_helper";

describe("ages", () => {
  beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 5, 15, 12) }));
  afterEach(() => void vi.useRealTimers());

  const minutes = (count: number) => new Date(Date.now() - count * 60_000);
  const days = (count: number) => minutes(count * 24 * 60);

  it.each([
    [minutes, -5, "Just now", "0 seconds ago", "1 hour"],
    [minutes, 20, "20 minutes ago", "20 minutes ago", "1 hour"],
    [days, 7, "7 days ago", "7 days ago", "7 days"],
    [days, 8, "1 week ago", "1 week ago", "1 week"],
    [days, 30, "4 weeks ago", "4 weeks ago", "4 weeks"],
    [days, 31, "1 month ago", "1 month ago", "1 month"],
    [days, 60, "2 months ago", "1 month ago", "2 months"],
    [days, 61, "2 months ago", "more than 1 month ago", "2 months"],
    [days, 365, "12 months ago", "more than 1 month ago", "12 months"],
    [days, 366, "1 year ago", "more than 1 month ago", "1 year"],
  ])("%o %i", (unit, count, message, listing, membership) => {
    const date = unit(count);
    expect(DateTimeHelper.timeAgo(date)).toBe(message);
    expect(DateTimeHelper.adTimeAgo(date)).toBe(listing);
    expect(DateTimeHelper.membershipTime(date)).toBe(membership);
  });

  it.each([
    [59, "a few seconds"],
    [90, "2 minutes"],
    [5400, "2 hours"],
    [129600, "2 days"],
  ])("a response after %i seconds", (seconds, text) => {
    expect(formatResponseRate(seconds).toLowerCase()).toContain(text);
  });
});
