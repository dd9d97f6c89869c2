import { autocomplete } from "../outside/autocomplete.ts";
import { cardProvider } from "../outside/card_provider.ts";
import { placesService } from "../outside/places.ts";
import { statistics } from "../outside/statistics.ts";
import { videos } from "../outside/videos.ts";
import { account } from "./account.ts";
import { boosts } from "./boosts.ts";
import { cards } from "./cards.ts";
import { categories } from "./categories.ts";
import { chat } from "./chat.ts";
import { checkout } from "./checkout.ts";
import { control } from "./control.ts";
import { disputes } from "./disputes.ts";
import { documents } from "./documents.ts";
import { favorites } from "./favorites.ts";
import { feeds } from "./feeds.ts";
import { listings } from "./listings.ts";
import { messages } from "./messages.ts";
import { offers } from "./offers.ts";
import { orders } from "./orders.ts";
import { ownListings } from "./own_listings.ts";
import { pages } from "./pages.ts";
import { papers } from "./papers.ts";
import { paymentProfile } from "./payment_profile.ts";
import { paymentRequests } from "./payment_requests.ts";
import { payments } from "./payments.ts";
import { payouts } from "./payouts.ts";
import { people } from "./people.ts";
import { pickupPoints } from "./pickup_points.ts";
import { pictures } from "./pictures.ts";
import { realtime } from "./realtime.ts";
import { reviews } from "./reviews.ts";
import { search } from "./search.ts";
import { selling } from "./selling.ts";
import { shipping } from "./shipping.ts";
import { signIn } from "./sign_in.ts";
import { site } from "./site.ts";
import { strongAccess } from "./strong_access.ts";
import { transportation } from "./transportation.ts";
import { wallet } from "./wallet.ts";

/** Every area of the marketplace, a file of endpoints each, and the hosts around it. */
export const areas = [
  control,
  site,
  signIn,
  strongAccess,
  account,
  people,
  categories,
  search,
  feeds,
  listings,
  selling,
  ownListings,
  favorites,
  chat,
  messages,
  offers,
  transportation,
  checkout,
  payments,
  paymentRequests,
  cards,
  shipping,
  disputes,
  reviews,
  papers,
  orders,
  paymentProfile,
  documents,
  wallet,
  payouts,
  boosts,
  pickupPoints,
  pictures,
  pages,
  realtime,
  placesService,
  autocomplete,
  cardProvider,
  statistics,
  videos,
];
