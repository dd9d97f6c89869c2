import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { DiscountCampaign } from "@/core/data/models/app_configuration";
import { openTextStore } from "@/platform/preferences";
import {
  CampaignDialogBloc,
  type CampaignDialogState,
  CampaignInitialised,
  EscrowLotteryCampaign,
  FreeBoxNowL2LCampaign,
} from "./campaign_dialog_bloc";

const day = 24 * 60 * 60 * 1000;
const store = openTextStore("campaigns");
const lottery = new EscrowLotteryCampaign();
const freeDelivery = new FreeBoxNowL2LCampaign();

beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 2, 25) }));
afterEach(() => void vi.useRealTimers());

/** What a page that opens now announces. Campaigns are written as "type name". */
async function announced(...campaigns: string[]): Promise<CampaignDialogState[]> {
  const bloc = new CampaignDialogBloc(store);
  const states: CampaignDialogState[] = [];
  bloc.stream.subscribe((state) => states.push(state));
  const dates = { startsAt: new Date(), endsAt: new Date() };
  const running = campaigns.map((campaign) => {
    const [type = "", name = ""] = campaign.split(" ");
    return new DiscountCampaign({ name, type, ...dates });
  });
  bloc.add(new CampaignInitialised(running));
  await vi.advanceTimersByTimeAsync(0);
  return states;
}

it("announces a prize draw once a week, and another draw by itself", async () => {
  const both = ["free_box_now_l2l box", "escrow_lottery spring"];
  expect(await announced(...both)).toEqual([freeDelivery, lottery]);
  expect(await announced(...both)).toEqual([freeDelivery]);
  expect(await announced("escrow_lottery summer", "escrow_lottery autumn")).toEqual([lottery]);
  vi.setSystemTime(Date.now() + 7 * day - 1);
  expect(await announced(...both, "one_euro_box_now_l2l euro")).toEqual([freeDelivery]);
  vi.setSystemTime(Date.now() + 1);
  expect(await announced(...both)).toEqual([freeDelivery, lottery]);
});
