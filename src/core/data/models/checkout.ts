import { bool, int, list, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { CheckoutCosts } from "./checkout_costs";
import { Courier } from "./courier";
import { DefaultAddress } from "./default_address";
import { Place } from "./place";
import { PriceDetails } from "./price_details";
import { onlyMember } from "./readable";
import { BaseUser, User } from "./user";

const eltaPost = () =>
  new Courier({ id: "elta-post", slug: "elta-post", name: "ELTA Post", isIntegrated: false });

export class CheckoutProduct extends record({
  id: text().or(""),
  title: text().or(""),
  priceDetails: of(() => PriceDetails),
  image: text().or(""),
  url: text().or(""),
  seller: of(() => BaseUser),
  canMail: bool(),
  boosted: bool().or(false),
  couriers: list(of(() => Courier)).or(() => [eltaPost()]),
  place: of(() => Place),
}) {}

export class CheckoutCreateResult extends record(
  {
    /** The seller declared this weight. */
    weight: onlyMember("weight", int()).key("parcel_details"),
    seller: of(() => User),
    costs: of(() => CheckoutCosts).or((whole) => CheckoutCosts.fromJson(whole)),
    ad: of(() => CheckoutProduct),
    confirmLocationBeforePay: bool().or(false),
    hasNoServiceFee: bool().or(false),
    isReadyToBuy: bool(),
    defaultAddress: of(() => DefaultAddress)
      .opt()
      .lenient(),
  },
  { equality: ["hasNoServiceFee", "weight", "confirmLocationBeforePay", "isReadyToBuy"] },
) {}
