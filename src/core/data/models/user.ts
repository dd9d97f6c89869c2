import { bool, dateTime, int, of, real, text } from "@/packages/record/kinds";
import { extendRecord, record } from "@/packages/record/record";
import type { AuthenticatedUser } from "./authenticated_user";
import { paginatorOrFalse } from "./paginator";
import { personName } from "./person_name";
import { onlyMember, readableOnes } from "./readable";
import { UserReviewsSummary } from "./user_stats";
import { VacationMode } from "./vacation_mode";

/** A person as listings and bundles name them. */
export class BaseUser extends record({
  id: text(),
  avatar: text().opt(),
  name: personName(),
}) {}

/** Another person as lists, orders and reviews show them. */
export class User extends extendRecord(
  BaseUser,
  {
    createdAt: dateTime().opt().lenient(),
    itemsUrl: text().opt(),
    superSeller: bool().or(false),
    isBlocked: bool().or(false),
    isFollowed: bool().or(false),
    placeLabel: onlyMember("label", text()).key("place"),
    lastSeenAt: dateTime().opt().lenient(),
    vacationMode: of(() => VacationMode)
      .opt()
      .lenient(),
    isGoodCauseSupporter: bool().or(false),
    reviews: of(() => UserReviewsSummary)
      .opt()
      .lenient(),
  },
  {
    equality: [
      "id",
      "avatar",
      "name",
      "createdAt",
      "superSeller",
      "itemsUrl",
      "isBlocked",
      "isFollowed",
      "reviews",
      "placeLabel",
      "lastSeenAt",
      "isGoodCauseSupporter",
    ],
  },
) {
  /** Others see the signed-in person so. */
  static fromAuthenticatedUser(user: AuthenticatedUser): User {
    const { id, avatar, name, isGoodCauseSupporter } = user;
    return new User({
      id,
      avatar,
      name,
      isGoodCauseSupporter,
      vacationMode: VacationMode.off,
      reviews: UserReviewsSummary.empty,
    });
  }

  get hasVacationModeOn(): boolean {
    return this.vacationMode?.expiresAt !== undefined;
  }
}

export class UserAvailability extends record({
  available: bool(),
  unavailableReason: text().opt(),
}) {}

export class Followers extends record({ count: int(), countLabel: text() }) {}

/** A person's public profile. */
export class UserDetails extends extendRecord(
  User,
  {
    /** The rate lies between 0 and 1. */
    responseRate: real().opt(),
    /** The time in seconds. */
    avgResponseTime: int().opt(),
    followers: of(() => Followers).opt(),
    bio: text().opt(),
    preferredLocale: text().opt(),
    availability: of(() => UserAvailability)
      .key("user_availability")
      .opt(),
    bioTranslatable: bool().or(false),
  },
  {
    equality: [
      "id",
      "avatar",
      "name",
      "createdAt",
      "superSeller",
      "itemsUrl",
      "isBlocked",
      "isFollowed",
      "reviews",
      "placeLabel",
      "lastSeenAt",
      "isGoodCauseSupporter",
      "responseRate",
      "avgResponseTime",
      "followers",
      "bio",
      "availability",
      "preferredLocale",
      "bioTranslatable",
    ],
  },
) {
  get hasTempBan(): boolean {
    return this.availability?.unavailableReason === "temporary_banned";
  }

  get hasPermaBan(): boolean {
    return this.availability?.unavailableReason === "permanent_banned";
  }

  get hasDefaultBan(): boolean {
    return this.availability !== undefined && !this.hasTempBan && !this.hasPermaBan;
  }

  /** Only for a person who has a response rate. */
  get responseRatePercentage(): number {
    return Math.round((this.responseRate ?? 0) * 100);
  }
}

/** One page of the people whom the signed-in person follows. */
export class UsersFollowed extends record(
  { users: readableOnes(() => User), docCount: int().opt(), paginator: paginatorOrFalse() },
  { equality: "identity" },
) {}
