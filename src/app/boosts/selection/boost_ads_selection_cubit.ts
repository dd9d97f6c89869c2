import type { Listing } from "@/core/data/models/listing";
import { Cubit } from "@/packages/bloc/cubit";

/** The same listing may come with other counts the next time, so ids are compared. */
export const without = (listings: readonly Listing[], { id }: Listing) =>
  listings.filter((each) => each.id !== id);

export const isAdSelected = (listings: readonly Listing[], { id }: Listing) =>
  listings.some((each) => each.id === id);

/** They stay in the order in which they were picked. */
export class BoostAdsSelectionCubit extends Cubit<readonly Listing[]> {
  selectAd(listing: Listing): void {
    const selected = this.state;
    this.emit(
      isAdSelected(selected, listing) ? without(selected, listing) : [...selected, listing],
    );
  }
}
