/*
 * Holds the table of what sellers say about their things and finds the entries that fit a
 * category. attributesOf goes by the category's lineage, so an entry set on a parent reaches the
 * categories below it. toldByTitle reads a value out of an English title with the entry's own
 * pattern and brings it into the form of an option's value; without a pattern or a match it gives
 * undefined.
 */
import type { Text } from "../http/language.ts";
import type { Category } from "./categories.ts";
import { option, same } from "./wording.ts";

export interface Option {
  value: string;
  label: Text;
}

/** Something that sellers say about the things of some categories. */
export interface Attribute {
  /**
   * Has to be unique in the table, because a listing's answers are looked up by it, as
   * begin.test.ts does with "condition".
   */
  key: string;
  label: Text;
  /** One option, several, or a whole number. */
  kind: "single" | "several" | "number";
  /**
   * Empty for the numbers, year and area, which have nothing to choose from.
   */
  options: Option[];
  unit?: string;
  /** Applies to these categories and all below them. */
  categoryIds: string[];
  /** Finds the value in an English title, so that both say the same. */
  inTitle?: RegExp;
  /** The value of things whose title says nothing about it. */
  usually?: string;
}

/**
 * The categories whose things have a condition. "900" is left out, so what is only below that one
 * is asked for its area but not for its condition.
 */
const things = ["100", "200", "300", "400", "500", "600", "700", "800"];

/**
 * A pattern in inTitle has to keep the value in its first group, because toldByTitle reads that
 * group alone: "size XL" gives "xl", and the word "size" only guards against a stray letter. Case
 * counts in these patterns, so "diesel" is found and "Diesel" is not.
 */
const attributes: Attribute[] = [
  {
    key: "condition",
    label: { en: "Condition", el: "Κατάσταση", bg: "Състояние" },
    kind: "single",
    categoryIds: things,
    options: [
      option("new", "New", "Καινούριο", "Ново"),
      option("as_new", "As new", "Σαν καινούριο", "Като ново"),
      option("good", "Good", "Σε καλή κατάσταση", "В добро състояние"),
      option("worn", "Worn", "Με σημάδια χρήσης", "Със следи от употреба"),
    ],
  },
  {
    key: "year",
    label: { en: "Year", el: "Έτος", bg: "Година" },
    kind: "number",
    categoryIds: ["110", "120", "130"],
    options: [],
    inTitle: /\b((?:19|20)\d\d)\b/,
  },
  {
    key: "fuel",
    label: { en: "Fuel", el: "Καύσιμο", bg: "Гориво" },
    kind: "single",
    categoryIds: ["110", "140"],
    options: [
      option("petrol", "Petrol", "Βενζίνη", "Бензин"),
      option("diesel", "Diesel", "Πετρέλαιο", "Дизел"),
      option("hybrid", "Hybrid", "Υβριδικό", "Хибрид"),
      option("electric", "Electric", "Ηλεκτρικό", "Електрически"),
    ],
    inTitle: /\b(diesel)\b/,
    usually: "petrol",
  },
  {
    key: "extras",
    label: { en: "Extras", el: "Έξτρα", bg: "Екстри" },
    kind: "several",
    categoryIds: ["110", "140"],
    options: [
      option("air_conditioning", "Air conditioning", "Κλιματισμός", "Климатик"),
      option("cruise_control", "Cruise control", "Cruise control", "Автопилот"),
      option("parking_sensors", "Parking sensors", "Αισθητήρες παρκαρίσματος", "Парктроник"),
      option("roof_rack", "Roof rack", "Σχάρα οροφής", "Багажник на тавана"),
      option("heated_seats", "Heated seats", "Θερμαινόμενα καθίσματα", "Подгрев на седалките"),
      option("tow_bar", "Tow bar", "Κοτσαδόρος", "Теглич"),
    ],
  },
  {
    key: "brand",
    label: { en: "Brand", el: "Μάρκα", bg: "Марка" },
    kind: "single",
    categoryIds: ["300"],
    options: ["Kepler", "Lumenta", "Nordix", "Orvia", "Sabelo", "Tektra"].map(same),
  },
  {
    key: "size",
    label: { en: "Size", el: "Μέγεθος", bg: "Размер" },
    kind: "single",
    categoryIds: ["510", "520"],
    options: ["XS", "S", "M", "L", "XL", "XXL"].map(same),
    inTitle: /size (XXL|XL|XS|S|M|L)\b/,
    usually: "m",
  },
  {
    key: "shoe_size",
    label: { en: "Shoe size", el: "Νούμερο", bg: "Номер" },
    kind: "single",
    categoryIds: ["530"],
    options: Array.from({ length: 11 }, (_, index) => same(String(36 + index))),
    inTitle: /size (\d\d)\b/,
  },
  {
    key: "colour",
    label: { en: "Colour", el: "Χρώμα", bg: "Цвят" },
    kind: "single",
    categoryIds: ["410", "500"],
    options: [
      option("black", "Black", "Μαύρο", "Черен"),
      option("white", "White", "Λευκό", "Бял"),
      option("grey", "Grey", "Γκρι", "Сив"),
      option("brown", "Brown", "Καφέ", "Кафяв"),
      option("blue", "Blue", "Μπλε", "Син"),
      option("red", "Red", "Κόκκινο", "Червен"),
      option("green", "Green", "Πράσινο", "Зелен"),
      option("pink", "Pink", "Ροζ", "Розов"),
    ],
  },
  {
    key: "area",
    label: { en: "Area", el: "Εμβαδόν", bg: "Площ" },
    kind: "number",
    unit: "m²",
    categoryIds: ["900"],
    options: [],
    inTitle: /([\d,]+) m²/,
  },
];

/**
 * Gives the entries in the order of the table. They are the table's own objects, not copies, so a
 * change to one would show in each category that has it. A lineage with "500" and "510" brings
 * condition, size and colour; shoe_size stays away because it asks for "530".
 */
export function attributesOf(category: Category): Attribute[] {
  const ids = category.lineage.map(({ id }) => id);
  return attributes.filter(({ categoryIds }) => categoryIds.some((id) => ids.includes(id)));
}

/** The value that a title names: "64 GB" is the option "64-gb", "1,200 m²" the number 1200. */
export const toldByTitle = ({ inTitle }: Pick<Attribute, "inTitle">, englishTitle: string) =>
  (inTitle && englishTitle.match(inTitle))?.[1]?.replace(",", "").replace(" ", "-").toLowerCase();
