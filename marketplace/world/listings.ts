import type { Language, Text } from "../http/language.ts";
import { type Category, findCategory, lineage } from "./categories.ts";
import type { Dice } from "./dice.ts";
import { type Good, goods } from "./goods.ts";
import type { Person } from "./people.ts";
import type { Place } from "./places.ts";
import { talkAbout } from "./sales_talk.ts";

export type PriceType = "fixed" | "negotiable" | "free" | "ask";

export type ListingStatus =
  "published" | "paused" | "pending" | "hidden" | "frozen" | "expired" | "sold";

export type Condition = "new" | "as_new" | "good" | "worn";

export interface Listing {
  id: string;
  seller: Person;
  category: Category;
  /** In the language of the site, as its seller wrote it. */
  title: string;
  description: string;
  language: Language;
  /** The texts in the other languages, as far as a translation is known. */
  translations: { title: Text; description: Text } | undefined;
  price: { amount: number | undefined; type: PriceType };
  condition: Condition | undefined;
  place: Place;
  /** Tokens of the photos, the first is shown on cards. */
  photos: string[];
  status: ListingStatus;
  publishedAt: Date;
  expiresAt: Date;
  boosted: boolean;
  allowsBids: boolean;
  /** Sent by courier, with the payment held back until the buyer has it. */
  canMail: boolean;
  weight: number;
  views: number;
  favorites: number;
}

const hour = 3600_000;
const photosOfGood = 4;

/** Every good once, then again from another seller until there are enough. */
export function makeListings(
  dice: Dice,
  {
    count,
    firstId,
    sellers,
    language,
  }: { count: number; firstId: number; sellers: Person[]; language: Language },
): Listing[] {
  return Array.from({ length: count }, (_, index) => {
    const good = goods[(index * 37) % goods.length] as Good;
    return makeListing(dice, good, String(firstId + index), dice.pick(sellers), language, index);
  });
}

function makeListing(
  dice: Dice,
  good: Good,
  id: string,
  seller: Person,
  language: Language,
  index: number,
): Listing {
  const category = findCategory(good.categoryId);
  if (!category || !seller.place)
    throw new Error(`Good without category or seller without place: ${good.title.en}`);
  const root = lineage(category)[0] ?? category;
  const isThing = !["900", "1000", "1100"].includes(root.id);
  const age = index < 12 ? dice.between(1, 20) : dice.between(20, 24 * 45);
  const description = describe(dice, root.id);
  const amount =
    good.price && good.price > 100
      ? Math.round((good.price * dice.between(85, 115)) / 1000) * 10
      : good.price;
  return {
    id,
    seller,
    category,
    title: good.title[language],
    description: description[language],
    language,
    translations: { title: good.title, description },
    price: { amount: amount || undefined, type: priceType(dice, good.price) },
    condition: isThing ? dice.pick(["new", "as_new", "good", "good", "worn"] as const) : undefined,
    place: seller.place,
    photos: Array.from(
      { length: dice.between(1, photosOfGood) },
      (_, photo) => `${good.picture}.${(index + photo * 3) % 8}`,
    ),
    status: "published",
    publishedAt: new Date(Date.now() - age * hour),
    expiresAt: new Date(Date.now() + (60 * 24 - age) * hour),
    boosted: dice.happens(0.12),
    allowsBids: Boolean(amount) && dice.happens(0.7),
    canMail: category.canShip && Boolean(amount) && dice.happens(0.85),
    weight: dice.pick([1, 2, 5]),
    views: dice.between(3, 900),
    favorites: dice.between(0, 25),
  };
}

function priceType(dice: Dice, price: number | undefined): PriceType {
  if (price === undefined) return "ask";
  if (price === 0) return "free";
  return dice.happens(0.4) ? "negotiable" : "fixed";
}

function describe(dice: Dice, rootCategoryId: string): Text {
  const sentences = talkAbout(rootCategoryId);
  const first = dice.between(0, sentences.length - 1);
  const chosen = [sentences[first], sentences[(first + 1) % sentences.length]].filter(
    (text) => text !== undefined,
  );
  const inLanguage = (language: Language) => chosen.map((text) => text[language]).join(" ");
  return { en: inLanguage("en"), el: inLanguage("el"), bg: inLanguage("bg") };
}
