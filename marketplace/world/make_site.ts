/*
 * Fills a new site with people, listings, favourites, searches, payment profiles and
 * conversations. One pair of dice, seeded with the number of the site, is handed from step to
 * step, so the order and number of throws decide the result: a throw added early changes
 * everything drawn after it. People come before listings, and both before the conversations that
 * refer to them.
 */
import { makeDialogue } from "./conversations.ts";
import { Dice } from "./dice.ts";
import { makeListings } from "./listings.ts";
import { completeProfile } from "./payment_profiles.ts";
import { makePeople, type Person } from "./people.ts";
import { makeSavedSearches } from "./saved_searches.ts";
import { Site } from "./site.ts";
import { type SiteCode, siteNumber } from "./site_code.ts";

/** A country's marketplace as it begins, the same each time. */
export function makeSite(code: SiteCode): Site {
  const site = new Site(code);
  const dice = new Dice(siteNumber(code));
  const people = makePeople(code, dice).map((person) => site.addPerson(person));
  acquaint(people, dice);
  putUpListings(site, dice);
  // The steps below need at least two people. The cast only tells the compiler so.
  const [first, second] = people as [Person, Person];
  letKeep(site, first);
  for (const person of [first, second]) {
    site.paymentProfiles.set(person, completeProfile(person, code.toUpperCase()));
    letTalk(site, person, dice);
  }
  return site;
}

function acquaint(people: Person[], dice: Dice) {
  const sellers = people.filter((person) => person.isSeller);
  for (const person of sellers) {
    for (const other of sellers) {
      // The dice aren't thrown for a seller and themselves, so three sellers take six throws.
      // Following is decided for each direction separately.
      if (other !== person && dice.happens(0.3)) person.follows.add(other.id);
    }
  }
}

function putUpListings(site: Site, dice: Dice) {
  // Ids of different sites stay a million apart: site number 3 would start at 3000000.
  const listings = makeListings(dice, {
    firstId: siteNumber(site.code) * 1_000_000,
    sellers: sellersOf(site),
    language: site.language,
  });
  // Sorting comes before adding, so that the newest listing goes into the site first.
  listings.sort((a, b) => b.publishedAt.getTime() - a.publishedAt.getTime());
  for (const listing of listings) site.listings.set(listing.id, listing);
}

/** Enough favourites and saved searches for several pages. */
function letKeep(site: Site, person: Person) {
  const others = site.published().filter(({ seller }) => seller !== person);
  // Going backwards adds the first of these listings last, which makes it the latest favourite.
  for (const listing of others.slice(0, 80).reverse()) {
    person.favorites.add(listing.id);
    listing.favorites++;
  }
  for (const search of makeSavedSearches(person, site.language))
    site.savedSearches.set(search.id, search);
}

/** Some conversations about the person's own listings and about others'. */
function letTalk(site: Site, person: Person, dice: Dice) {
  const partners = sellersOf(site).filter((each) => each !== person);
  const own = site.published(person).slice(0, 3);
  const others = site.published().filter(({ seller }) => seller !== person);
  // This makes up to three conversations as the seller and four as the buyer. The dice can pick
  // the same listing twice; both then share an id and the later one replaces the earlier.
  for (const listing of [...own, ...Array.from({ length: 4 }, () => dice.pick(others))]) {
    const buyer = listing.seller === person ? dice.pick(partners) : person;
    const id = `${listing.id}${buyer.id}`;
    site.conversations.set(id, makeDialogue(id, site.bundleOf([listing]), buyer, dice));
  }
}

const sellersOf = ({ people }: Site) => [...people.values()].filter(({ isSeller }) => isSeller);
