/*
 * Fills a new world in steps that build on each other. People and known listings of all sites come
 * first, then the other listings, and last the history of the demo accounts on the Greek site:
 * favourites, saved searches, payments, talks and deals. Chance comes from Dice with fixed seeds,
 * and times are set back from the world's clock, so a repeated start gives the same result. The
 * order of the sellers matters throughout, since the first two are the demo accounts.
 */
import { say } from "../conversations.ts";
import { addToFavorites, type Listing } from "../listings.ts";
import { completeProfile } from "../payment_profiles.ts";
import type { Person } from "../people.ts";
import type { Site } from "../site.ts";
import { siteCodes } from "../site_code.ts";
import type { World } from "../world.ts";
import { written } from "../writing.ts";
import { letDeal } from "./deals.ts";
import { dialogues } from "./dialogues.ts";
import { Dice } from "./dice.ts";
import {
  makeKnownListings,
  makeListings,
  makeManyListings,
  makeSoughtListings,
} from "./listings.ts";
import { letPay } from "./money.ts";
import { makePeople } from "./people.ts";
import { makeSavedSearches } from "./saved_searches.ts";

/** Fills the empty world: the same people, listings and conversations each time. */
export function begin(world: World) {
  const sellersOf = new Map<Site, Person[]>();
  const put = (listings: ReturnType<typeof makeListings>) => {
    for (const listing of listings) world.listings.add(listing);
  };
  siteCodes.forEach((code, index) => {
    const site = world.sites[code];
    const dice = new Dice(index + 1);
    const people = makePeople(site, dice, world.clock).map((person) => world.people.add(person));
    const sellers = people.filter(({ isSeller }) => isSeller);
    sellersOf.set(site, sellers);
    acquaint(sellers, dice);
    put(makeKnownListings(site, sellers, world.clock));
  });
  // A second round, so that the known listings of each site are in the world before any of these.
  for (const [site, sellers] of sellersOf) {
    // Skips the first two sellers, so the demo accounts get none of the generated listings.
    const others = sellers.slice(2);
    put(makeListings(site, others, world.clock));
    put(makeSoughtListings(site, others, world.clock));
  }
  const { gr: site } = world.sites;
  const sellers = sellersOf.get(site) ?? [];
  // Runs before the many listings are added and letCollect after them, so only the collector, who
  // wants up to 1000 favourites, chooses from the full stock.
  letLive(world, site, sellers);
  put(makeManyListings(site, sellers.slice(2), world.clock));
  letCollect(world, site);
}

function acquaint(sellers: Person[], dice: Dice) {
  for (const person of sellers) {
    for (const other of sellers) {
      if (other !== person && dice.happens(0.3)) person.follows.add(other.id);
    }
  }
}

/** The two demo accounts that buy and sell have done so before. */
function letLive(world: World, site: Site, sellers: Person[]) {
  const [first, second] = sellers as [Person, Person];
  letKeep(world, site, first);
  letPay(world, first);
  for (const [person, name] of [
    [first, "Maria Papadopoulou"],
    [second, "Nikos Georgiou"],
  ] as const) {
    const profile = completeProfile(name, site.code.toUpperCase());
    world.paymentProfiles.set(person.id, { ...profile, needsTaxDetails: person === second });
    letTalk(world, site, person, sellers);
  }
  letDeal(world, first, second);
}

/** There are enough favourites and saved searches for several pages. */
function letKeep(world: World, site: Site, person: Person, count = 80) {
  const others = site.published().filter(({ seller }) => seller !== person);
  // Reversed, so that the first published listing is the last one added to the favourites. With
  // fewer than 80 others, all of them are taken.
  for (const listing of others.slice(0, count).reverse()) addToFavorites(person, listing);
  for (const search of makeSavedSearches(person, site, count))
    world.savedSearches.set(search.id, search);
}

/** There is more of both than anybody scrolls through. */
function letCollect(world: World, site: Site) {
  const collector = world.people.withEmail("collector@zarnel.test");
  if (collector) letKeep(world, site, collector, 1000);
}

/** Some conversations about the person's own listings and about others'. Some sellers have none yet. */
function letTalk(world: World, site: Site, person: Person, sellers: Person[]) {
  const [first, second, , , ...strangers] = sellers; // Three strangers ask, the others are asked.
  // The first account is asked by the second and two strangers, the second account by three
  // strangers. There are at most three own listings, so the places 0 to 2 pick the askers.
  const partners = person === first ? [second, ...strangers] : strangers;
  const own = world.listings.publishedBy(person).slice(0, 3);
  // The same ones, whatever else is for sale.
  const interest = ({ title, seller }: Listing) =>
    Dice.for(`${person.name} ${title.text} ${seller.name}`).next();
  // Leaves out the three strangers who may ask, and also everybody who is no stranger, for whom
  // indexOf gives -1. Sorting by a number drawn from the names alone keeps the choice steady when
  // other listings come or go.
  const others = site
    .published()
    .filter(({ seller }) => strangers.indexOf(seller) > 2)
    .sort((a, b) => interest(a) - interest(b));
  [...own, ...others.slice(0, 4)].forEach((listing, place) => {
    const buyer = listing.seller === person ? (partners[place] as Person) : person;
    const conversation = world.conversations.about(world.bundles.of([listing]), buyer);
    // Seeded by title and buyer, so this conversation stays the same whatever others are made
    // before it.
    const dice = Dice.for(`${listing.title.text} ${buyer.name}`);
    const texts = dice.pick(dialogues);
    const hours = dice.between(5, 400);
    texts.forEach((text, index) => {
      const sender = index % 2 === 0 ? buyer : listing.seller;
      const message = say(world, conversation, sender, {
        kind: "text",
        text: written(text, site.language),
      });
      // Each message comes 0.7 hours after the one before. Even a talk of four that began 5 hours
      // ago ends 2.9 hours ago, not in the future.
      message.sentAt = world.clock.ago({ hours: hours - index * 0.7 });
      // All but the last message are seen; the last one is left unread about half the time.
      message.seen = index < texts.length - 1 || dice.happens(0.5);
    });
  });
}
