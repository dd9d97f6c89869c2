import type { Donation } from "@/core/data/models/donations";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { PagedBloc } from "../paged/paged_bloc";

export abstract class DonationsEvent {}
export class InitialDonationListingsFetched extends DonationsEvent {}
export class NextDonationsListingsFetched extends DonationsEvent {}

/** The server gives donations no ids, so here they go by their place. */
export interface PlacedDonation {
  readonly id: string;
  readonly donation: Donation;
}

/** What the signed-in person has donated. */
export class DonationTransactionsBloc extends PagedBloc<DonationsEvent, PlacedDonation> {
  constructor(repository: Pick<Repository, "fetchDonationListings"> = locate("repository")) {
    super(InitialDonationListingsFetched, NextDonationsListingsFetched, async (page) => {
      const { donations, paginator } = await repository.fetchDonationListings({ page });
      const items = donations.map((donation, index) => ({
        id: `${paginator.currentPage}/${index}`,
        donation,
      }));
      return { items, paginator };
    });
  }
}
