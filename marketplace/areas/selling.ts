import type { FastifyInstance, FastifyRequest } from "fastify";
import { signedIn } from "../http/caller.ts";
import { queryOf, type WithId } from "../http/input.ts";
import type { Text } from "../http/language.ts";
import { ownListing } from "../http/own.ts";
import { invalid, notFound, Refusal, required } from "../http/refusal.ts";
import { wordsOf } from "../search/words.ts";
import { showCategory } from "../views/category.ts";
import { photo } from "../views/photo.ts";
import { priceTypes, showSellForm } from "../views/sell_form.ts";
import { showPlace } from "../views/user.ts";
import { goods, soughtGoods } from "../world/beginning/goods.ts";
import { allCategories, type Category, findCategory } from "../world/categories.ts";
import { couriers, couriersFor, weights } from "../world/couriers.ts";
import type { Listing, PriceType } from "../world/listings.ts";
import { placeWithId } from "../world/places.ts";
import { between, optionsOf, questionsOf } from "../world/questions.ts";
import { typed } from "../world/writing.ts";

type Body = Readonly<Record<string, unknown>>;

export async function selling(server: FastifyInstance) {
  const { world } = server;

  server.get("/api/items/create", async (request) => {
    const category = leafOf(queryOf(request).category);
    return {
      category: showCategory(category),
      category_warning: category.lineage[0]?.id === "1100" ? petWarning : null,
      form_fields: showSellForm(request, category),
    };
  });

  server.get<{ Params: { key: string } }>("/api/questions/:key/options", async (request) => {
    const questions = allCategories.flatMap(questionsOf);
    const after = questions.find(({ key }) => key === request.params.key)?.after;
    if (!after) throw notFound();
    return { options: after.optionsFor(queryOf(request).answer ?? "") };
  });

  server.post("/api/items", async (request) => {
    const seller = signedIn(request);
    const written = readListing(request);
    const twin = world.listings.publishedBy(seller).find((each) => isTwin(each, written));
    if (twin) throw duplicate(twin);
    const now = world.clock.now();
    const listing = world.listings.add({
      ...written,
      site: request.site.code,
      seller,
      status: seller.confirmed ? "published" : "pending",
      ruling: undefined,
      publishedAt: now,
      expiresAt: world.clock.in({ days: 60 }),
      boostedUntil: undefined,
      views: 0,
      favorites: 0,
    });
    return submitted(listing);
  });

  server.get<WithId>("/api/items/:id/edit", async (request) => {
    const listing = ownListing(request, request.params.id);
    const { category, attributes, photos, ruling, status } = listing;
    const several = new Set(
      questionsOf(category).flatMap(({ kind, key }) => (kind === "several" ? [key] : [])),
    );
    return {
      data: {
        id: listing.id,
        title: listing.title.text,
        description: listing.description.text,
        price: listing.price.amount === undefined ? null : String(listing.price.amount),
        price_type: priceTypes[listing.price.type],
        bids: listing.allowsBids,
        place: showPlace(listing.place),
        category: showCategory(category),
        can_mail: listing.canMail,
        status_details: {
          status,
          reason: ruling?.reason,
          reason_label: ruling?.label,
          pending_user_action: Boolean(ruling),
        },
        couriers: couriersFor(listing, request.site.code).map(({ slug }) => slug),
        parcel_details: { weight: listing.canMail ? listing.weight : null },
        metadata: Object.fromEntries(
          [...attributes].map(([key, values]) => [key, several.has(key) ? values : values[0]]),
        ),
        is_approved: status === "published",
        images: photos.map((token) => ({ m: photo(request, token).m, token })),
      },
      form_fields: showSellForm(request, category, attributes),
    };
  });

  server.put<WithId>("/api/items/:id", async (request) => {
    const listing = ownListing(request, request.params.id);
    Object.assign(listing, readListing(request));
    if (listing.ruling) {
      listing.ruling = undefined;
      listing.status = "pending";
    }
    return submitted(listing);
  });

  const suggest = async (request: FastifyRequest) => {
    const { search = "", limit } = queryOf(request);
    const found = categoriesFor(search).slice(0, Number(limit) || 10);
    return { categories: found.map((category) => showCategory(category)) };
  };
  server.get("/api/categories/suggested/text", suggest);
  server.get("/api/categories/suggested/text-image", suggest);
}

/** Finds the categories that are called so, and those that such things are usually put into. */
function categoriesFor(search: string): Category[] {
  const leaves = allCategories
    .filter(({ children }) => children.length === 0)
    .map((category) => ({
      category,
      names: wordsIn(category.lineage.map(({ name }) => name)),
      things: [...goods, ...soughtGoods]
        .filter(({ categoryId }) => categoryId === category.id)
        .map(({ title }) => wordsIn([title])),
    }));
  // What is said of things in many categories, such as "four" or "new", tells little.
  const asked = wordsOf(search)
    .filter((word) => word.length > 2)
    .map(withoutEnding)
    .map((word) => {
      const knowing = leaves.filter(({ names, things }) => [names, ...things].some(has(word)));
      return { word, weight: 1 / knowing.length };
    });
  const pointsFor = (words: string[]) =>
    asked.reduce((sum, { word, weight }) => (has(word)(words) ? sum + weight : sum), 0);
  return leaves
    .map(({ category, names, things }) => ({
      category,
      points: 2 * pointsFor(names) + Math.max(0, ...things.map(pointsFor)),
    }))
    .filter(({ points }) => points > 0)
    .sort((a, b) => b.points - a.points)
    .map(({ category }) => category);
}

const wordsIn = (texts: readonly Text[]) =>
  texts.flatMap((text) => Object.values(text)).flatMap(wordsOf);

const has = (beginning: string) => (words: string[]) =>
  words.some((word) => word.startsWith(beginning));

/** One chair is found where there are chairs. */
const withoutEnding = (word: string) =>
  word.slice(0, Math.max(4, word.length - (word.length > 6 ? 2 : 1)));

function leafOf(id: unknown): Category {
  const category = typeof id === "string" ? findCategory(id) : undefined;
  if (!category || category.children.length > 0)
    throw invalid({
      category: {
        en: "Choose a category",
        el: "Διαλέξτε κατηγορία",
        bg: "Изберете категория",
      },
    });
  return category;
}

const textIn = (body: Body, key: string) => {
  const value = body[key];
  return typeof value === "string" || typeof value === "number" ? String(value).trim() : "";
};

/** Refuses the form with a text for each field that is wrong. */
function readListing(request: FastifyRequest) {
  const body = (request.body ?? {}) as Body;
  const category = leafOf(body.category);
  const errors: Record<string, Text> = {};
  const title = textIn(body, "title");
  if (!title) errors.title = required;
  const type = (Object.keys(priceTypes) as PriceType[]).find(
    (each) => priceTypes[each] === body.price_type,
  );
  if (!type) errors.price_type = required;
  const hasAmount = type === "fixed" || type === "negotiable";
  const amount = typeof body.price === "number" ? body.price : undefined;
  if (hasAmount && !(Number(amount) > 0)) errors.price = required;
  const place = placeWithId(textIn(body, "place_id"));
  if (!place) errors.place_id = required;
  const photos = listOf(body.images);
  if (photos.length === 0 && category.id !== "1010") errors.images = photosWanted;
  const canMail = body.can_mail === true && category.canShip;
  const { weight } = (body.parcel_details ?? {}) as { weight?: unknown };
  if (canMail && !weights.includes(Number(weight))) errors.weight = required;
  const attributes = readAnswers(body, category, errors);
  if (!type || !place || Object.keys(errors).length > 0) throw invalid(errors);
  return {
    category,
    title: typed(title),
    description: typed(textIn(body, "description")),
    price: { amount: hasAmount ? amount : undefined, type },
    attributes,
    place,
    photos,
    allowsBids: hasAmount && body.bids === true,
    canMail,
    weight: canMail ? Number(weight) : 1,
    couriers: readCouriers(request, listOf(body.couriers)),
  };
}

/** Whoever uses all of a site's couriers also uses those of the other sites. */
function readCouriers({ site }: FastifyRequest, chosen: string[]) {
  return couriers[site.code].every(({ slug }) => chosen.includes(slug)) ? undefined : chosen;
}

function readAnswers(body: Body, category: Category, errors: Record<string, Text>) {
  const answers = new Map<string, string[]>();
  for (const question of questionsOf(category)) {
    const { key, kind, units, range, isRequired } = question;
    const given = kind === "several" ? listOf(body[key]) : [textIn(body, key)].filter(Boolean);
    if (isRequired && given.length === 0) errors[key] = required;
    if (given.length === 0) continue;
    answers.set(key, given);
    if (units) answers.set(units.key, [textIn(body, units.key)]);
    const options = optionsOf(question, answers).map(({ value }) => value);
    const isChoice = kind === "single" || kind === "several";
    if (isChoice && given.some((value) => !options.includes(value))) errors[key] = required;
    if (range && !(Number(given[0]) >= range[0] && Number(given[0]) <= range[1]))
      errors[key] = between(range);
  }
  return answers;
}

const listOf = (value: unknown): string[] =>
  Array.isArray(value) ? value.filter((each) => typeof each === "string") : [];

const isTwin = (listing: Listing, { title, description, photos }: ReturnType<typeof readListing>) =>
  listing.title.text === title.text &&
  listing.description.text === description.text &&
  String(listing.photos) === String(photos);

const duplicate = ({ id }: Listing) =>
  new Refusal(
    422,
    "item.duplicate",
    {
      en: "You have published this ad already",
      el: "Έχετε δημοσιεύσει ήδη αυτή την αγγελία",
      bg: "Вече сте публикували тази обява",
    },
    { ad: { id } },
  );

const submitted = ({ id, status, seller }: Listing) => ({
  success: true,
  ad: { id, is_published: status === "published" },
  user_confirmed: seller.confirmed,
  boxnow_enabled: true,
  prompt_boxnow_option: false,
});

const photosWanted: Text = {
  en: "Add at least one photo",
  el: "Προσθέστε τουλάχιστον μία φωτογραφία",
  bg: "Добавете поне една снимка",
};

const petWarning: Text = {
  en: "Animals may only be sold with a microchip and a health booklet.",
  el: "Τα ζώα πωλούνται μόνο με microchip και βιβλιάριο υγείας.",
  bg: "Животни се продават само с микрочип и здравен паспорт.",
};
