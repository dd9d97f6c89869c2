import type { Language, Text } from "../http/language.ts";
import { sayAttributes } from "./attributes.ts";
import { type Category, findCategory, lineage } from "./categories.ts";
import { Collection } from "./collection.ts";
import type { Dice } from "./dice.ts";
import { type Good, goods } from "./goods.ts";
import { makeOwnerStates } from "./owner_states.ts";
import type { Person } from "./people.ts";
import type { Place } from "./places.ts";
import { talkAbout } from "./sales_talk.ts";
import type { Site } from "./site.ts";
import type { SiteCode } from "./site_code.ts";

export type PriceType = "fixed" | "negotiable" | "free" | "ask";

type ListingStatus = "published" | "paused" | "pending" | "hidden" | "frozen" | "expired" | "sold";

/** Why a listing isn't simply published, as far as its owner is told. */
interface Ruling {
  /** "incorrect_category", "price", "other", … */
  reason: string;
  label: Text;
  /** What the owner can do about it. */
  resolution?: Text;
  /** What the administrators add in their own words. */
  comment?: Text;
}

export interface Listing {
  id: string;
  /** The country site in whose feeds and searches it is. */
  site: SiteCode;
  seller: Person;
  category: Category;
  /** As its seller wrote it. */
  title: string;
  description: string;
  language: Language;
  /** The texts in the other languages, as far as a translation is known. */
  translations: { title: Text; description: Text } | undefined;
  price: { amount: number | undefined; type: PriceType };
  /** What the seller says about it: values by the attribute's key. */
  attributes: Map<string, string[]>;
  place: Place;
  /** Tokens of the photos, the first is shown on cards. */
  photos: string[];
  status: ListingStatus;
  ruling: Ruling | undefined;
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

/** What was ever put up, on all country sites. */
export class Listings extends Collection<Listing> {
  /** The newest first. */
  which(fits: (listing: Listing) => boolean): Listing[] {
    return [...this.values()]
      .filter(fits)
      .sort((a, b) => b.publishedAt.getTime() - a.publishedAt.getTime());
  }

  publishedBy(person: Person): Listing[] {
    return this.which(({ seller, status }) => seller === person && status === "published");
  }
}

const hour = 3600_000;
const photosOfGood = 4;

/** Every good once, then again from another seller until there are enough. */
export function makeListings(dice: Dice, site: Site, sellers: Person[]): Omit<Listing, "id">[] {
  // One moment for all, so that those of the same age always stand in the same order.
  const now = Date.now();
  let made = 0;
  const make = (seller: Person, state: Partial<Listing> = {}) => {
    const index = made++;
    const good = goods[(index * 37) % goods.length] as Good;
    const age = (index < 12 ? dice.between(1, 20) : dice.between(20, 24 * 45)) * hour;
    const publishedAt = new Date(now - age);
    return { ...makeListing(dice, good, index, { site, seller, publishedAt }), ...state };
  };
  const several = (count: number, state?: Partial<Listing>) =>
    Array.from({ length: count }, () => make(dice.pick(sellers), state));
  return [
    ...several(150),
    ...several(20, { status: "sold" }),
    ...sellers
      .slice(0, 2)
      .flatMap((seller) => makeOwnerStates().map((state) => make(seller, state))),
  ];
}

function makeListing(
  dice: Dice,
  good: Good,
  /** Of the scene in which its first photo was taken. */
  scene: number,
  { site, seller, publishedAt }: { site: Site; seller: Person; publishedAt: Date },
): Omit<Listing, "id"> {
  const category = findCategory(good.categoryId);
  if (!category || !seller.place)
    throw new Error(`Good without category or seller without place: ${good.title.en}`);
  const root = lineage(category)[0] ?? category;
  const description = describe(dice, root.id);
  const amount =
    good.price && good.price > 100
      ? Math.round((good.price * dice.between(85, 115)) / 1000) * 10
      : good.price;
  const { language } = site;
  return {
    site: site.code,
    seller,
    category,
    language,
    publishedAt,
    title: good.title[language],
    description: description[language],
    translations: { title: good.title, description },
    price: { amount: amount || undefined, type: priceType(dice, good.price) },
    attributes: sayAttributes(dice, category, good.title.en),
    place: seller.place,
    photos: Array.from(
      { length: dice.between(1, photosOfGood) },
      (_, photo) => `${good.picture}.${(scene + photo * 3) % 8}`,
    ),
    status: "published",
    ruling: undefined,
    expiresAt: new Date(publishedAt.getTime() + 60 * 24 * hour),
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
