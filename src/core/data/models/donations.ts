import { dateTime, of, readableOnes, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { charity } from "./charities";
import { cents } from "./money_amount";
import { Paginator } from "./paginator";

export class Charity extends record(
  { id: text(), name: text(), slug: charity() },
  { equality: "identity" },
) {}

export class DonationData extends record({
  donationMinAmount: cents(),
  donationMaxAmount: cents(),
  /** The marketplace proposes this amount. */
  donationAmount: cents(),
  charity: of(() => Charity),
}) {}

export class Donation extends record(
  { totalAmount: cents(), createdAt: dateTime(), charity: of(() => Charity) },
  { equality: "identity" },
) {}

export class DonationListings extends record(
  { donations: readableOnes(of(() => Donation)), paginator: of(() => Paginator) },
  { equality: "identity" },
) {}
