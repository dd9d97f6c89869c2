import { dateTime, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { charity } from "./charities";
import { cents } from "./money_amount";
import { Paginator } from "./paginator";
import { readableOnes } from "./readable";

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
  { donations: readableOnes(() => Donation), paginator: of(() => Paginator) },
  { equality: "identity" },
) {}
