import type { Language, Text } from "../../http/language.ts";
import { attributesOf } from "../attributes.ts";
import { type Category, findCategory, lineage } from "../categories.ts";
import type { Clock } from "../clock.ts";
import type { Listing, PriceType } from "../listings.ts";
import type { Person } from "../people.ts";
import type { Site } from "../site.ts";
import { written } from "../writing.ts";
import type { Dice } from "./dice.ts";
import { type Good, goods } from "./goods.ts";
import { makeOwnerStates } from "./owner_states.ts";
import { talkAbout } from "./sales_talk.ts";

const hour = 3600_000;
const photosOfGood = 4;

/** Every good once, then again from another seller until there are enough. */
export function makeListings(
  dice: Dice,
  site: Site,
  sellers: Person[],
  clock: Clock,
): Omit<Listing, "id">[] {
  // One moment for all, so that those of the same age always stand in the same order.
  const now = clock.now().getTime();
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
      .flatMap((seller) => makeOwnerStates(clock).map((state) => make(seller, state))),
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
  const description = written(describe(dice, root.id), site.language);
  const amount =
    good.price && good.price > 100
      ? Math.round((good.price * dice.between(85, 115)) / 1000) * 10
      : good.price;
  return {
    site: site.code,
    seller,
    category,
    publishedAt,
    title: written(good.title, site.language),
    description,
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
    boostedUntil: dice.happens(0.12) ? new Date(publishedAt.getTime() + 60 * 24 * hour) : undefined,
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

/** What a seller would say about a thing with this title: values by the attribute's key. */
function sayAttributes(
  dice: Dice,
  category: Category,
  englishTitle: string,
): Map<string, string[]> {
  const said = new Map<string, string[]>();
  for (const { key, kind, options, inTitle } of attributesOf(category)) {
    const named = inTitle && englishTitle.match(inTitle)?.[1]?.replace(",", "").toLowerCase();
    if (named) said.set(key, [named]);
    else if (kind === "single") said.set(key, [dice.pick(options).value]);
    else if (kind === "several") {
      const chosen = options.filter(() => dice.happens(0.5));
      if (chosen.length > 0)
        said.set(
          key,
          chosen.map(({ value }) => value),
        );
    }
  }
  return said;
}
