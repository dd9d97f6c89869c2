import { fail } from "@/packages/record/field";
import { bool, custom, int, list, of, oneOf, real, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

export class AddressComponent extends record({
  longName: text(),
  shortName: text(),
  types: list(text()),
}) {}

export class EditorialSummary extends record({ language: text().opt(), overview: text().opt() }) {}

export class Geometry extends record({
  lat: real().at("location.lat"),
  lng: real().at("location.lng"),
}) {}

export class PlaceOpeningHoursPeriodDetail extends record({ day: int(), time: text().opt() }) {}

export class PlaceOpeningHoursPeriod extends record({
  open: of(() => PlaceOpeningHoursPeriodDetail),
  close: of(() => PlaceOpeningHoursPeriodDetail).opt(),
}) {}

export class PlaceOpeningHours extends record({
  openNow: bool().opt(),
  periods: list(of(() => PlaceOpeningHoursPeriod)).opt(),
  weekdayText: list(text()).opt(),
}) {}

export class PlacePhoto extends record({ height: int(), photoReference: text(), width: int() }) {}

export class PlusCode extends record({ globalCode: text(), compoundCode: text().opt() }) {}

export class Review extends record({
  authorName: text(),
  rating: int(),
  relativeTimeDescription: text(),
  time: int(),
  authorUrl: text().opt(),
  language: text().opt(),
  originalLanguage: text().opt(),
  profilePhotoUrl: text().opt(),
  text: text().opt(),
  translated: bool().opt(),
}) {}

const businessStatus = () => oneOf(["OPERATIONAL", "CLOSED_TEMPORARILY", "CLOSED_PERMANENTLY"]);

/** The level goes from 0, free, to 4, very expensive. */
const priceLevel = () =>
  custom((value) =>
    [0, 1, 2, 3, 4].includes(value as number) ? (value as number) : fail("price level", value),
  );

export class GooglePlace extends record({
  addressComponents: list(of(() => AddressComponent)).opt(),
  adrAddress: text().opt(),
  businessStatus: businessStatus().opt(),
  curbsidePickup: bool().opt(),
  delivery: bool().opt(),
  dineIn: bool().opt(),
  editorialSummary: of(() => EditorialSummary).opt(),
  formattedAddress: text().opt(),
  formattedPhoneNumber: text().opt(),
  geometry: of(() => Geometry).opt(),
  icon: text().opt(),
  iconBackgroundColor: text().opt(),
  iconMaskBaseUri: text().opt(),
  internationalPhoneNumber: text().opt(),
  name: text().opt(),
  openingHours: of(() => PlaceOpeningHours).opt(),
  photos: list(of(() => PlacePhoto)).opt(),
  placeId: text().opt(),
  plusCode: of(() => PlusCode).opt(),
  priceLevel: priceLevel().opt(),
  rating: real().opt(),
  reviews: list(of(() => Review)).opt(),
  secondaryOpeningHours: list(of(() => PlaceOpeningHours)).opt(),
  takeout: bool().opt(),
  types: list(text()).opt(),
  url: text().opt(),
  userRatingsTotal: int().opt(),
  utcOffset: int().opt(),
  vicinity: text().opt(),
  website: text().opt(),
}) {}

const answer = {
  htmlAttributions: list(text()).opt(),
  status: oneOf([
    "OK",
    "ZERO_RESULTS",
    "INVALID_REQUEST",
    "OVER_QUERY_LIMIT",
    "REQUEST_DENIED",
    "UNKNOWN_ERROR",
  ]),
  errorMessage: text().opt(),
  infoMessages: list(text()).opt(),
  nextPageToken: text().opt(),
};

export class PlaceDetailsResponse extends record(
  { ...answer, result: of(() => GooglePlace) },
  { equality: ["result", "status", "errorMessage", "infoMessages"] },
) {}

export class GeocodeSearchResponse extends record({
  ...answer,
  results: list(of(() => GooglePlace)),
}) {}
