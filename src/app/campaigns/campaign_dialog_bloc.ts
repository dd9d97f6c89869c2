import type { DiscountCampaign } from "@/core/data/models/app_configuration";
import { Bloc } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";
import { Value } from "@/packages/equality/value";
import { preferences, type TextStore } from "@/platform/preferences";

export class CampaignInitialised {
  constructor(readonly campaigns: readonly DiscountCampaign[]) {}
}

export abstract class CampaignDialogState extends Value {}
export class CampaignInitial extends CampaignDialogState {}
export class EscrowLotteryCampaign extends CampaignDialogState {}
export class FreeBoxNowL2LCampaign extends CampaignDialogState {}

export class CampaignDialogBloc extends Bloc<CampaignInitialised, CampaignDialogState> {
  constructor(store: TextStore = preferences) {
    super(new CampaignInitial(), sequential);
    this.on(CampaignInitialised, ({ campaigns }, emit) => {
      for (const { name, type } of campaigns) {
        if (type === "escrow_lottery" && shouldTrigger(name, store)) {
          emit(new EscrowLotteryCampaign());
        }
        if (type === "free_box_now_l2l") emit(new FreeBoxNowL2LCampaign());
      }
    });
  }
}

const week = 7 * 24 * 60 * 60 * 1000;

/** A campaign is announced once a week, on whichever page asks first. */
function shouldTrigger(campaign: string, store: TextStore): boolean {
  const key = `CampaignsDialogTrigger@${campaign}`;
  const lastTime = Number.parseInt(store.read(key) ?? "", 10);
  if (Date.now() - lastTime < week) return false;
  void store.write(key, String(Date.now()));
  return true;
}
