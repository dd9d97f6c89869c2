import type { CountryCode } from "@/packages/phone_number/countries";
import { PhoneNumber } from "@/packages/phone_number/phone_number";
import { asJson, type Json } from "@/packages/record/field";
import { bool, custom, int, mapOf, of, text } from "@/packages/record/kinds";
import { extendRecord, readField, record } from "@/packages/record/record";
import { DefaultAddress } from "./default_address";
import { placeWithId } from "./place";
import { PusherChannel } from "./pusher_channel";

import { BaseUser } from "./user";
import { UserStats } from "./user_stats";
import { VacationMode } from "./vacation_mode";

/** What waits for the signed-in person: the numbers on the badges. */
export class UserIndicators extends record({
  unreadConversations: int().opt(),
  pausedAds: int().opt(),
  activeEscrowOrders: int().opt(),
  freeAdBoostPromos: int().opt(),
}) {
  static readonly zero = new UserIndicators({
    unreadConversations: 0,
    pausedAds: 0,
    activeEscrowOrders: 0,
    freeAdBoostPromos: 0,
  });
}

/** The signed-in person. Also kept on the device, to start without a connection. */
export class AuthenticatedUser extends extendRecord(
  BaseUser,
  {
    email: text().opt(),
    postalCode: text().opt(),
    place: placeWithId().opt(),
    channel: of(() => PusherChannel),
    confirmed: bool().key("confirmed", "confimed"),
    hasPassword: bool().opt(),
    features: mapOf(bool().or(false).lenient()).or<Readonly<Record<string, boolean>>>({}),
    indicators: of(() => UserIndicators),
    superSeller: bool().or(false),
    isSeller: bool().key("seller").or(false),
    isBuyer: bool().key("buyer").or(false),
    /** Set for the copy of the device, which is shown without a connection. */
    isFromLocalStorage: custom(() => false)
      .key("isFromLocalStorage")
      .or(false),
    /** The number in its international form, for `parseInternational`. An odd one must lock nobody out. */
    phoneNumber: custom(
      (phone) => /^\+\d{7,15}$/.exec(String(phone).replace(/[\s().-]/g, ""))?.[0],
    ).opt(),
    isGoodCauseSupporter: bool().or(false),
    address: of(() => DefaultAddress)
      .opt()
      .lenient(),
    stats: of(() => UserStats)
      .opt()
      .lenient(),
    vacationMode: of(() => VacationMode)
      .opt()
      .lenient(),
    isTwoFactorAuthSetup: custom((setup) => readField(bool(), "isSetup", asJson(setup)))
      .key("two_factor_auth")
      .or(false),
  },
  {
    equality: [
      "id",
      "avatar",
      "name",
      "email",
      "place",
      "confirmed",
      "indicators",
      "hasPassword",
      "channel",
      "features",
      "superSeller",
      "isSeller",
      "phoneNumber",
      "isBuyer",
      "isGoodCauseSupporter",
      "address",
      "stats",
    ],
    written: [
      "id",
      "avatar",
      "name",
      "email",
      "postalCode",
      "place",
      "channel",
      "confirmed",
      "hasPassword",
      "features",
      "indicators",
      "superSeller",
      "isSeller",
      "isBuyer",
      "isFromLocalStorage",
      "phoneNumber",
      "isGoodCauseSupporter",
      "address",
      "stats",
    ],
  },
) {
  /** The stored copy starts without badges: they are out of date when it is read. */
  override toJson(): Json {
    return { ...super.toJson(), indicators: UserIndicators.zero.toJson() };
  }

  get hasVacationModeOn(): boolean {
    return this.vacationMode?.expiresAt !== undefined;
  }

  get isEligibleForFreeEscrow(): boolean {
    return this.features.escrow_free_transaction ?? false;
  }

  get requiresConfirmation(): boolean {
    return !this.email || !this.confirmed;
  }

  get reviewsRating(): number {
    return Number(this.stats?.reviews.rating) || 0;
  }

  /** Gives the number of the saved address, or an empty one of the given country. */
  userPhoneNumber(defaultCountryCode: CountryCode): PhoneNumber {
    const { phone, phoneCountry } = this.address ?? {};
    return phone && phoneCountry
      ? new PhoneNumber(phoneCountry, phone)
      : new PhoneNumber(defaultCountryCode, "");
  }
}
