import { accountPages } from "@/app/account/pages";
import { authorizationPages } from "@/app/authorization/pages";
import { boostsPages } from "@/app/boosts/pages";
import { bundlesPages } from "@/app/bundles/pages";
import { chatPages } from "@/app/chat/pages";
import { checkoutPages } from "@/app/checkout/pages";
import { favoritesPages } from "@/app/favorites/pages";
import { galleryPages } from "@/app/gallery/pages";
import { homePages } from "@/app/home/pages";
import { listingPages } from "@/app/listing_page/pages";
import { menuPages } from "@/app/menu/pages";
import { ordersPages } from "@/app/orders/pages";
import { paymentPages } from "@/app/payment/pages";
import { privacyPages } from "@/app/privacy/pages";
import { reviewsPages } from "@/app/reviews/pages";
import type { PageRow, PagesOf } from "@/app/routing/page_row";
import type { RouteArguments, RouteName } from "@/app/routing/route_arguments";
import { searchPages } from "@/app/search/pages";
import { sellingPages } from "@/app/selling/pages";
import { supportPages } from "@/app/support/pages";
import { walletPages } from "@/app/wallet/pages";

export const routes: PagesOf<RouteArguments> = {
  ...accountPages,
  ...authorizationPages,
  ...boostsPages,
  ...bundlesPages,
  ...chatPages,
  ...checkoutPages,
  ...favoritesPages,
  ...galleryPages,
  ...homePages,
  ...listingPages,
  ...menuPages,
  ...ordersPages,
  ...paymentPages,
  ...privacyPages,
  ...reviewsPages,
  ...searchPages,
  ...sellingPages,
  ...supportPages,
  ...walletPages,
};

/**
 * The page to open for these arguments: the one asked for, or the nearest one that can do with them.
 * An unknown name stands for home.
 */
export function openable(name: string, args: unknown): RouteName {
  const route = routes[name as RouteName] as PageRow | undefined;
  if (!route) return "/";
  const given = (args ?? {}) as Record<string, unknown>;
  const isComplete = (route.needs ?? []).every((need) => (given[need] ?? "") !== "");
  const opens = isComplete && (route.isThere ?? true);
  return opens ? (name as RouteName) : openable(route.instead ?? "/", args);
}
