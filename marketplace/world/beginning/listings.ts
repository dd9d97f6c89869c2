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
import { colourOf, conditionBy } from "./looks.ts";
import { makeOwnerStates } from "./owner_states.ts";
import { descriptionsFor } from "./sales_talk.ts";

type NewListing = Omit<Listing, "id">;

const minute = 60_000;
const hour = 60 * minute;
const day = 24 * hour;
const photosOfGood = 4;

/** There are a few of each good, and they are in every state that a listing can have. */
export function makeListings(
  dice: Dice,
  site: Site,
  sellers: Person[],
  clock: Clock,
): NewListing[] {
  // One moment for all, so that those of the same age always stand in the same order.
  const now = clock.now().getTime();
  let made = 0;
  const make = (seller: Person, state: Partial<Listing> = {}) => {
    const index = made++;
    const age = index < 12 ? dice.between(1, 20) : dice.between(20, 45 * 24);
    const publishedAt = new Date(now - age * hour);
    return { ...makeListing(dice, goods, index, { site, seller, publishedAt }), ...state };
  };
  const several = (count: number, state?: Partial<Listing>) =>
    Array.from({ length: count }, () => make(dice.pick(sellers), state));
  return [
    ...several(150),
    ...several(20, { status: "sold" }),
    ...sellers
      .slice(0, 2)
      .flatMap((seller) => makeOwnerStates(clock).map((state) => make(seller, state))),
  ];
}

const electronics = goods.filter(
  ({ categoryId }) => findCategory(categoryId)?.lineage[0]?.id === "300",
);

/**
 * A list that is long in earnest, in one category. A few things come again and again, which costs
 * next to nothing. They are older than all others and nobody asks for them, so that they only fill
 * the ends of other lists.
 */
export function makeManyListings(
  dice: Dice,
  site: Site,
  sellers: Person[],
  clock: Clock,
): NewListing[] {
  const now = clock.now();
  const things = Array.from({ length: 200 }, (_, index) =>
    makeListing(dice, electronics, index, { site, seller: dice.pick(sellers), publishedAt: now }),
  );
  return Array.from({ length: 3000 }, (_, index) => {
    const thing = things[index % things.length] as NewListing;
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
export function makeSoughtListings(
  dice: Dice,
  site: Site,
  sellers: Person[],
  clock: Clock,
): NewListing[] {
  return [...soughtGoods, ...soughtGoods].map((_, index) => {
    const publishedAt = clock.ago({ hours: dice.between(30, 500) });
    const given = { site, seller: dice.pick(sellers), publishedAt };
    return { ...makeListing(dice, soughtGoods, index, given), canMail: false };
  });
}

function makeListing(
  dice: Dice,
  stock: Good[],
  index: number,
  { site, seller, publishedAt }: { site: Site; seller: Person; publishedAt: Date },
): NewListing {
  const good = stock[(index * 37) % stock.length] as Good;
  const category = findCategory(good.categoryId);
  if (!category || !seller.place)
    throw new Error(`Good without category or seller without place: ${good.title.en}`);
  const description = dice.pick(descriptionsFor(good, category));
  const amount =
    good.price && good.price > 100
      ? Math.round((good.price * dice.between(85, 115)) / 1000) * 10
      : good.price;
  const expiresAt = new Date(publishedAt.getTime() + 60 * day);
  const price = { amount: amount || undefined, type: priceType(dice, good.price) };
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
      sayAttributes(dice, category, good, description.en),
      new Dice(index),
    ),
    place: seller.place,
    photos: Array.from(
      { length: dice.between(1, photosOfGood) },
      // Each photo of a good is taken in another scene.
      (_, photo) => `${good.picture}.${(index + photo * 3) % 8}`,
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
  dice: Dice,
  category: Category,
  { title, picture }: Good,
  description: string,
): Map<string, string[]> {
  const said = new Map<string, string[]>();
  for (const attribute of attributesOf(category)) {
    const { key, kind, options, usually } = attribute;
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
