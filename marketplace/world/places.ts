/*
 * Keeps a fixed table of places for each site, and works out the country and distances from it.
 * The index by id is built from the table once, when the module loads, so a place needs no second
 * entry there. Each site's list is typed to hold at least one place, which is why homeOf can fall
 * back on the first Greek one without a check.
 */
import type { Text } from "../http/language.ts";
import type { SiteCode } from "./site_code.ts";

export interface Place {
  /**
   * Has to begin with the two letters of the site code, because countryOf cuts the country out of
   * it: "gr-patras" gives "GR".
   */
  id: string;
  label: Text;
  lat: number;
  lng: number;
  postalCode: string;
}

/**
 * Latitude comes before longitude, both in degrees. Swapped numbers or swapped labels would still
 * compile.
 */
const place = (
  id: string,
  en: string,
  el: string,
  bg: string,
  lat: number,
  lng: number,
  postalCode: string,
): Place => ({
  id,
  label: { en, el, bg },
  lat,
  lng,
  postalCode,
});

// biome-ignore format: a table, a line each
export const places: Record<SiteCode, [Place, ...Place[]]> = {
  gr: [
    place("gr-pagrati", "Pagrati, Athens", "Παγκράτι, Αθήνα", "Панграти, Атина", 37.9681, 23.7509, "11633"),
    place("gr-kypseli", "Kypseli, Athens", "Κυψέλη, Αθήνα", "Кипсели, Атина", 38.0025, 23.7419, "11362"),
    place("gr-piraeus", "Piraeus, Attica", "Πειραιάς, Αττική", "Пирея, Атика", 37.9421, 23.6465, "18531"),
    place("gr-marousi", "Marousi, Attica", "Μαρούσι, Αττική", "Маруси, Атика", 38.0566, 23.8080, "15124"),
    place("gr-thessaloniki", "Thessaloniki", "Θεσσαλονίκη", "Солун", 40.6401, 22.9444, "54624"),
    place("gr-patras", "Patras, Achaea", "Πάτρα, Αχαΐα", "Патра, Ахая", 38.2466, 21.7346, "26221"),
    place("gr-heraklion", "Heraklion, Crete", "Ηράκλειο, Κρήτη", "Ираклио, Крит", 35.3387, 25.1442, "71202"),
    place("gr-volos", "Volos, Magnesia", "Βόλος, Μαγνησία", "Волос, Магнезия", 39.3622, 22.9422, "38221"),
    place("gr-ioannina", "Ioannina, Epirus", "Ιωάννινα, Ήπειρος", "Янина, Епир", 39.6650, 20.8537, "45332"),
  ],
  cy: [
    place("cy-nicosia", "Nicosia", "Λευκωσία", "Никозия", 35.1856, 33.3823, "1010"),
    place("cy-strovolos", "Strovolos, Nicosia", "Στρόβολος, Λευκωσία", "Строволос, Никозия", 35.1446, 33.3431, "2018"),
    place("cy-limassol", "Limassol", "Λεμεσός", "Лимасол", 34.7071, 33.0226, "3036"),
    place("cy-larnaca", "Larnaca", "Λάρνακα", "Ларнака", 34.9003, 33.6232, "6023"),
    place("cy-paphos", "Paphos", "Πάφος", "Пафос", 34.7754, 32.4218, "8010"),
    place("cy-paralimni", "Paralimni, Famagusta", "Παραλίμνι, Αμμόχωστος", "Паралимни, Фамагуста", 35.0380, 33.9833, "5280"),
  ],
  bg: [
    place("bg-lozenets", "Lozenets, Sofia", "Λόζενετς, Σόφια", "Лозенец, София", 42.6711, 23.3219, "1407"),
    place("bg-mladost", "Mladost, Sofia", "Μλάντοστ, Σόφια", "Младост, София", 42.6513, 23.3784, "1784"),
    place("bg-plovdiv", "Plovdiv", "Φιλιππούπολη", "Пловдив", 42.1354, 24.7453, "4000"),
    place("bg-varna", "Varna", "Βάρνα", "Варна", 43.2141, 27.9147, "9000"),
    place("bg-burgas", "Burgas", "Μπουργκάς", "Бургас", 42.5048, 27.4626, "8000"),
    place("bg-ruse", "Ruse", "Ρούσε", "Русе", 43.8356, 25.9657, "7000"),
    place("bg-veliko-tarnovo", "Veliko Tarnovo", "Βελίκο Τάρνοβο", "Велико Търново", 43.0757, 25.6172, "5000"),
  ],
};

/**
 * Ids must differ across all sites, since a later place would replace an earlier one with the same
 * id.
 */
const byId = new Map(
  Object.values(places)
    .flat()
    .map((place) => [place.id, place]),
);

/**
 * Gives undefined for an id that isn't in the table.
 */
export const placeWithId = (id: string) => byId.get(id);

/** Places are named after their site. */
export const countryOf = ({ id }: Place) => id.slice(0, 2).toUpperCase() as Uppercase<SiteCode>;

export const inKilometres = (distance: string): Text => ({
  en: `${distance} km`,
  el: `${distance} χλμ.`,
  bg: `${distance} км`,
});

/** In kilometres, as the crow flies. */
export function distance(a: Place, b: Place): number {
  const radians = (degrees: number) => (degrees * Math.PI) / 180;
  // The haversine formula. From Pagrati to Thessaloniki the latitudes differ by 2.672 degrees and
  // the longitudes by 0.8065, which makes a share of about 0.000573 and a distance of about 305
  // km.
  const height = Math.sin(radians(b.lat - a.lat) / 2) ** 2;
  const width = Math.sin(radians(b.lng - a.lng) / 2) ** 2;
  // Meridians draw together towards the poles, so the cosines shrink the part that comes from the
  // longitudes.
  const share = height + Math.cos(radians(a.lat)) * Math.cos(radians(b.lat)) * width;
  return 2 * 6371 * Math.asin(Math.sqrt(share));
}
