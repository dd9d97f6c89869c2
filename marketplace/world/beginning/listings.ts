import { attributesOf, type Option, toldByTitle } from "../attributes.ts";
import { type Category, findCategory } from "../categories.ts";
import type { Clock } from "../clock.ts";
import type { Listing, PriceType } from "../listings.ts";
import type { Person } from "../people.ts";
import { answerTheRest } from "../questions.ts";
import type { Site } from "../site.ts";
import { written } from "../writing.ts";
import { Dice } from "./dice.ts";
import { type Good, goods, soughtGoods } from "./goods.ts";
import { knownThings } from "./known_things.ts";
import { colourOf, conditionBy } from "./looks.ts";
import { descriptionsFor } from "./sales_talk.ts";

type NewListing = Omit<Listing, "id">;

const minute = 60_000;
const hour = 60 * minute;
const day = 24 * hour;
const photosOfGood = 4;

/** What everybody can rely on. These come first, so that each has the same id at every start. */
export function makeKnownListings(site: Site, sellers: Person[], clock: Clock): NewListing[] {
  const now = clock.now().getTime();
  const offering = [0, 1, 3, -4].map((place) => sellers.at(place) as Person);
  return knownThings(clock).flatMap((things, index) =>
    things.map(({ title, hours, photos, ...state }) => {
      const publishedAt = new Date(now - hours * hour);
      const given = { site, seller: offering[index] as Person, publishedAt, photos };
      const made = makeListing(goodNamed(title), "known", given);
      // Whatever can be sent or haggled over is.
      const usual = { canMail: made.category.canShip, allowsBids: true, boostedUntil: undefined };
      return { ...made, ...usual, ...state };
    }),
  );
}

/** There are one or two of each good, and some were sold. */
export function makeListings(site: Site, sellers: Person[], clock: Clock): NewListing[] {
  const now = clock.now().getTime();
  const put = (good: Good, copy: string) => {
    const dice = Dice.for(`${site.code} ${copy} ${good.title.en}`);
    const age = dice.happens(0.08) ? dice.between(1, 20) : dice.between(20, 45 * 24);
    const publishedAt = new Date(now - age * hour);
    return makeListing(good, copy, { site, seller: dice.pick(sellers), publishedAt });
  };
  const some = (share: number, copy: string) =>
    goods
      .filter(({ title }) => Dice.for(`${copy} ${title.en}`).happens(share))
      .map((good) => put(good, copy));
  return [
    ...goods.map((good) => put(good, "first")),
    ...some(0.3, "second"),
    ...some(0.2, "sold").map((listing): NewListing => ({ ...listing, status: "sold" })),
  ];
}

function goodNamed(title: string): Good {
  const good = goods.find((each) => each.title.en.startsWith(title));
  if (!good) throw new Error(`Nobody offers "${title}"`);
  return good;
}

const electronics = goods.filter(
  ({ categoryId }) => findCategory(categoryId)?.lineage[0]?.id === "300",
);

/**
 * A list that is long in earnest, in one category. A few things come again and again, which costs
 * next to nothing. They are older than all others and nobody asks for them, so that they only fill
 * the ends of other lists.
 */
export function makeManyListings(site: Site, sellers: Person[], clock: Clock): NewListing[] {
  const now = clock.now();
  const dice = Dice.for("many");
  const things = electronics.flatMap((good) =>
    Array.from({ length: 6 }, (_, index) =>
      makeListing(good, String(index), { site, seller: dice.pick(sellers), publishedAt: now }),
    ),
  );
  return Array.from({ length: 3000 }, (_, index) => {
    const thing = things[(index * 37) % things.length] as NewListing;
    const seller = dice.pick(sellers);
    const publishedAt = new Date(now.getTime() - 45 * day - index * 5 * minute);
    const expiresAt = new Date(publishedAt.getTime() + 60 * day);
    const times = { publishedAt, expiresAt, boostedUntil: undefined };
    return {
      ...thing,
      ...times,
      seller,
      place: seller.place ?? thing.place,
      views: 1,
      favorites: 0,
    };
  });
}

/** There are two of each, from the last weeks, to be collected. */
export function makeSoughtListings(site: Site, sellers: Person[], clock: Clock): NewListing[] {
  return soughtGoods.flatMap((good) =>
    ["first", "second"].map((copy) => {
      const dice = Dice.for(`${site.code} ${copy} ${good.title.en}`);
      const publishedAt = clock.ago({ hours: dice.between(30, 500) });
      const given = { site, seller: dice.pick(sellers), publishedAt };
      return { ...makeListing(good, copy, given), canMail: false };
    }),
  );
}

interface Offer {
  site: Site;
  seller: Person;
  publishedAt: Date;
  photos?: number | undefined;
}

function makeListing(
  good: Good,
  copy: string,
  { site, seller, publishedAt, photos }: Offer,
): NewListing {
  const category = findCategory(good.categoryId);
  // Whoever edits a listing can't save it in a category that has others below it.
  if (!category || category.children.length > 0 || !seller.place)
    throw new Error(`Good without category or seller without place: ${good.title.en}`);
  const name = `${site.code} ${copy} ${good.title.en}`;
  const dice = Dice.for(`${name} itself`);
  const diceFor = (attribute: string) => Dice.for(`${name} ${attribute}`);
  const description = dice.pick(descriptionsFor(good, category));
  const amount =
    good.price && good.price > 100
      ? Math.round((good.price * dice.between(85, 115)) / 1000) * 10
      : good.price;
  const expiresAt = new Date(publishedAt.getTime() + 60 * day);
  const price = { amount: amount || undefined, type: priceType(dice, good.price) };
  const scene = dice.between(0, 7);
  return {
    site: site.code,
    seller,
    category,
    title: written(good.title, site.language),
    description: written(description, site.language),
    price,
    attributes: answerTheRest(
      category,
      good.title.en,
      sayAttributes(diceFor, category, good, description.en),
      diceFor,
    ),
    place: seller.place,
    photos: Array.from(
      { length: photos ?? dice.between(1, photosOfGood) },
      // Each photo of a good is taken in another scene.
      (_, photo) => `${good.picture}.${(scene + photo * 3) % 8}`,
    ),
    status: "published",
    ruling: undefined,
    publishedAt,
    expiresAt,
    boostedUntil: dice.happens(0.12) ? expiresAt : undefined,
    allowsBids: Boolean(amount) && (dice.happens(0.7) || price.type === "negotiable"),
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

/** What a seller would say about a thing beside its description: values by the attribute's key. */
function sayAttributes(
  diceFor: (key: string) => Dice,
  category: Category,
  { title, picture }: Good,
  description: string,
): Map<string, string[]> {
  const said = new Map<string, string[]>();
  for (const attribute of attributesOf(category)) {
    const { key, kind, options, usually } = attribute;
    const dice = diceFor(key);
    const named = toldByTitle(attribute, title.en);
    if (named) said.set(key, [named]);
    else if (kind === "single") {
      const { value } = dice.pick(options);
      if (key === "condition") said.set(key, [conditionBy(`${title.en} ${description}`, value)]);
      else if (key === "colour") said.set(key, [colourOf(picture) ?? value]);
      else said.set(key, [usually ?? value]);
    } else if (kind === "several") {
      const isNamed = ({ label }: Option) => title.en.includes(label.en.toLowerCase());
      const chosen = options.filter((option) => dice.happens(0.5) || isNamed(option));
      if (chosen.length > 0)
        said.set(
          key,
          chosen.map(({ value }) => value),
        );
    }
  }
  return said;
}
