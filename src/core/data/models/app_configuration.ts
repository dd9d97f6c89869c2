import { bool, dateTime, int, list, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { readableOnes } from "./readable";

export class Link extends record({ target: text(), text: text() }, { equality: "identity" }) {}

/** A promotional picture on the home screen of some countries. */
export class HomeSlide extends record(
  {
    link: of(() => Link),
    image: text(),
    title: text(),
    /** The colour is written in hexadecimal. */
    color: text(),
    position: int(),
    /** The countries are two-letter codes. */
    countries: list(text()),
  },
  { equality: "identity" },
) {}

export class DiscountCampaign extends record({
  name: text(),
  type: text(),
  startsAt: dateTime(),
  endsAt: dateTime(),
}) {}

/** What the server decides about the app on this site. */
export class AppConfiguration extends record(
  {
    minimumVersion: text().key("minimumVersion"),
    /** Versions that must update although they are not below the minimum. */
    deprecatedVersions: list(text()).key("deprecatedVersions"),
    mangopayClientId: text().key("mangopayClientId"),
    christmas: bool().or(false),
    googleOneTap: bool().key("googleOneTap"),
    paypalEscrowEnabled: bool().or(false),
    discountCampaigns: readableOnes(() => DiscountCampaign)
      .or([])
      .lenient(),
    homeSlides: readableOnes(() => HomeSlide)
      .or([])
      .lenient(),
    escrowReceiptSeller: bool().or(false),
    sellerFeed: bool().or(false),
  },
  { equality: "identity" },
) {}
