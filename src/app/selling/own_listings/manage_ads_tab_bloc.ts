import type { ManageAdsTab } from "@/core/data/models/own_listings";
import { Bloc } from "@/packages/bloc/bloc";

export class UpdateTab {
  constructor(readonly tab: ManageAdsTab) {}
}

export class ManageAdsTabBloc extends Bloc<UpdateTab, ManageAdsTab> {
  constructor(tab: ManageAdsTab = "active") {
    super(tab);
    this.on(UpdateTab, (event, emit) => emit(event.tab));
  }
}
