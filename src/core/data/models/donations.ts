import { dateTime, of, readableOnes, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { charity } from "./charities";
import { cents } from "./money_amount";
import { Paginator } from "./paginator";

export class Charity extends record(
  { id: text(), name: text(), slug: charity() },
  { equality: "identity" },
) {}

/** How much somebody can donate, and to whom. */
export class DonationData extends record({
  donationMinAmount: cents(),
  donationMaxAmount: cents(),
  /** What the marketplace proposes. */
  donationAmount: cents(),
  charity: of(() => Charity),
}) {}

export class Donation extends record(
  { totalAmount: cents(), createdAt: dateTime(), charity: of(() => Charity) },
  { equality: "identity" },
) {}

/** One page of donations. */
export class DonationListings extends record(
  { donations: readableOnes(of(() => Donation)), paginator: of(() => Paginator) },
  { equality: "identity" },
) {}
