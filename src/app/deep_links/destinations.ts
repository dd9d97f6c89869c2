import { type AddressValues, readAddress } from "@/app/routing/address";
import type { RouteName } from "@/app/routing/route_arguments";
import { disabledAdsTypes } from "@/core/data/models/listing_status";
import { settings } from "@/core/settings";

/** Where a link leads: a page, and what the page's address would carry. */
export interface Destination {
  readonly name: string;
  readonly page: RouteName;
  readonly values: AddressValues;
  /** The page's arguments, where they were loaded already. */
  readonly args?: object;
}

type Row = readonly [
  /** The name that the log uses. */
  name: string,
  link: string,
  /** Left out where the link leads nowhere. */
  page?: RouteName,
  /**
   * What the page gets besides the link's own pieces, or a function that reads those. It gives undefined where
   * the row doesn't fit.
   */
  values?: AddressValues | ((said: AddressValues) => AddressValues | undefined),
];

const boostsOverview = ({ package: selected_package, items: boostable_ads }: AddressValues) =>
  selected_package && boostable_ads ? { selected_package, boostable_ads } : undefined;

/** Whoever chose another category on such a page has it in the query. */
const listedIn = ({ listed, ...query }: AddressValues) => ({ category: listed, ...query });

const disabledAds = ({ status }: AddressValues) =>
  status === undefined || disabledAdsTypes.some((type) => type === status) ? { status } : undefined;

const manageAds = ({ status }: AddressValues) => ({
  tab: status === "disabled" ? "disabled" : "active",
});

const listingLinks = (start: string): Row[] => [
  ["GoToSearchWithSearchQueryParams", `${start}?*`, "/search"],
  ["GoToProductCreate", `${start}/create/*`, "/sell"],
  ["GoToProductExtend", `${start}/:adId/extend`, "/renew", { fromDeepLink: "true" }],
  ["GoToMultipleProductExtend", `${start}/extend`, "/renew_multiple"],
  ["GoToBuyNow", `${start}/:adId/buy`, "/buy_it_now"],
  ["GoToProduct", `${start}/:id/*`, "/product"],
];

/** The links that the sites send and people share. The first row that fits holds. */
const rows: readonly Row[] = [
  ["GoToSearchWithSearchQueryParams", "/browse/:listed/:?*", "/search", listedIn],
  ["", "/browse/*"],
  ...listingLinks("/items"),
  ...listingLinks("/l"),
  ["GoToSoldProduct", "/sold-items/:id/*", "/sold_product"],
  ["", "/sold-items"],
  ["GoToSearchWithCategory", "/categories/:category/*", "/search"],
  ["", "/categories"],
  ["GoToUserPayments", "/payments", "/payments_overview"],
  ["GoToOrder", "/payments/orders/:orderId/*", "/order"],
  ["GoToUserOrders", "/payments/orders", "/payments_overview", { tabIndex: "1" }],
  ["GoToUserPaymentProfile", "/payments/profile/*", "/payments_overview", { tabIndex: "3" }],
  ["GoToUserPaymentPayouts", "/payments/payouts/*", "/payments_overview"],
  ["", "/payments/*"],
  ["GoToUserReviewsPage", "/users/:sellerId/reviews/*", "/user_reviews"],
  ["GoToUserPublicProfile", "/users/:seller?*", "/search"],
  ["", "/users/*"],
  ["GoToConversations", "/user/messages", "/conversations"],
  ["GoToConversation", "/user/messages/:conversationId/*", "/conversation"],
  ["GoToSavedSearches", "/user/searches", "/saved_searches"],
  ["GoToSavedSavedSearch", "/user/searches/:savedSearchId/*", "/search"],
  ["GoToFollows", "/user/follows/*", "/favorites", { tab: "1" }],
  ["GoToFavorites", "/user/favorites/*", "/favorites"],
  ["GoToBoostsLandingPage", "/user/items/boosts", "/boosted_ads"],
  ["GoToBoostsPaymentPage", "/user/items/boosts/payment", "/boosted_ads_payment"],
  [
    "GoToBoostsOverviewPage",
    "/user/items/boosts/create-order?*",
    "/boost_ads_overview_page",
    boostsOverview,
  ],
  ["GoToBoostsLandingPage", "/user/items/boosts/create-order", "/boosted_ads"],
  [
    "GoToBoostsSpecialsPage",
    "/user/items/boosts/specials",
    "/boosted_ads",
    { initialTabIndex: "1" },
  ],
  ["GoToPromoteLandingPage", "/user/items/boosts/promote/:adId", "/boost_ad"],
  ["", "/user/items/boosts/*"],
  ["GoToDisabledAds", "/user/items/disabled/*?status", "/disabled_ads_page", disabledAds],
  ["", "/user/items/disabled/*"],
  ["GoToManageAds", "/user/items/*?status", "/manage_ads", manageAds],
  ["GoToUserAccount", "/user/settings/*", "/account"],
  ["GoToUserReviewRequests", "/user/review-requests", "/payments_overview", { tabIndex: "2" }],
  ["GoToUserReviewRequest", "/user/review-requests/:reviewRequestId/*", "/review_request"],
  ["", "/user/*"],
  ["GoToResetPassword", "/password/reset/:token/*", "/reset_password"],
  ["", "/password/*"],
  ["GoToConfirmAccount", "/register/confirm/:confirmAccountToken/*", "/confirm_account"],
  ["", "/register/confirm"],
  ["GoToLogin", "/register/:/*", "/login"],
  ["", "/register"],
  ["GoToLogin", "/login/*", "/login"],
];

const ownScheme = "zarnel:";

/** Where a link leads; undefined when the app doesn't know it, "nowhere" when it is incomplete. */
export function destinationOf(link: URL): Destination | "home" | "nowhere" | undefined {
  const address = addressIn(link);
  if (/^(\?|$)/.test(address)) return "home";
  for (const [name, pattern, page, more] of rows) {
    const said = readAddress(pattern, address);
    if (!said) continue;
    const values = typeof more === "function" ? more(said) : { ...said, ...more };
    if (values) return page ? { name, page, values } : "nowhere";
  }
  return undefined;
}

/** The first piece of a link of the app's own scheme stands where others have their host. */
function addressIn({ protocol, host, pathname, search }: URL): string {
  const path = protocol === ownScheme ? `/${host}${pathname}` : withoutSite(pathname);
  const pieces = path.replaceAll("%20", " ").split("/");
  const trimmed = pieces.map((piece) => piece.trim()).filter(Boolean);
  return trimmed.join("/").replaceAll(" ", "%20") + search;
}

/** A site may lie below a path of its host. */
function withoutSite(address: string): string {
  const paths = Object.values(settings.sites).map((site) => site.replace(/^\w+:\/\/[^/]+/, ""));
  const site = paths.find((path) => path !== "" && address.startsWith(`${path}/`));
  return site === undefined ? address : address.slice(site.length);
}
