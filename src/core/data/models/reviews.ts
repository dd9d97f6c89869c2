import { custom, dateTime, int, list, mapOf, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { Paginator } from "./paginator";
import { personName } from "./person_name";
import { readableOnes } from "./readable";
import { User } from "./user";

/** A good or a bad point that a reviewer can tick. */
export class ReviewLabel extends record({ value: text(), label: text() }) {}

export class ReviewOptions extends record({
  positive: list(of(() => ReviewLabel)).or([]),
  negative: list(of(() => ReviewLabel)).or([]),
}) {}

export class ReviewDetails extends record({
  /** The name of the reviewer. */
  name: personName().at("reviewer.name"),
  /** The number of stars. */
  rating: int(),
  options: of(() => ReviewOptions),
  /** The category of the listing that was bought. */
  categoryName: text(),
  createdAt: dateTime(),
}) {}

/** Counts how often a point was ticked in all reviews of a person. */
export class ReviewOption extends record({
  label: text(),
  count: int(),
  isPositive: custom((value) => value === 1).or(false),
}) {}

const countOrNull = () => custom((value) => (value === null ? 0 : int().kind.read(value)));

/** One page of the reviews that somebody received, and what all of them come to. */
export class Reviews extends record({
  user: of(() => User).opt(),
  /** How many reviews gave "1" star, "2" and so on; without any the server has an empty list. */
  ratingGroups: mapOf(countOrNull())
    .key("ratingGroups")
    .or<Readonly<Record<string, number>>>({})
    .lenient(),
  reviewOptionGroups: list(of(() => ReviewOption))
    .key("reviewOptionGroups")
    .or([]),
  reviews: readableOnes(() => ReviewDetails).or([]),
  paginator: of(() => Paginator).opt(),
}) {}
