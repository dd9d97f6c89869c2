import { authorizationPages } from "@/app/authorization/pages";
import { boostsPages } from "@/app/boosts/pages";
import { chatPages } from "@/app/chat/pages";
import { checkoutPages } from "@/app/checkout/pages";
import { discoveryPages } from "@/app/discovery/pages";
import { galleryPages } from "@/app/gallery/pages";
import { menuPages } from "@/app/menu/pages";
import { ordersPages } from "@/app/orders/pages";
import { paymentPages } from "@/app/payment/pages";
import { reviewsPages } from "@/app/reviews/pages";
import { sellingPages } from "@/app/selling/pages";
import { shippingPages } from "@/app/shipping/pages";
import { supportPages } from "@/app/support/pages";
import { userPages } from "@/app/user/pages";
import { walletPages } from "@/app/wallet/pages";
import type { PageRow, PagesOf } from "./page_row";
import type { RouteArguments, RouteName } from "./route_arguments";

/** Every page of the app. Each feature has its own rows. */
export const routes: PagesOf<RouteArguments> = {
  "/": { address: "/", page: () => null }, // home comes with the app itself: see `RoutePage`
  ...authorizationPages,
  ...boostsPages,
  ...chatPages,
  ...checkoutPages,
  ...discoveryPages,
  ...galleryPages,
  ...menuPages,
  ...ordersPages,
  ...paymentPages,
  ...reviewsPages,
  ...sellingPages,
  ...shippingPages,
  ...supportPages,
  ...userPages,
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
  return isComplete ? (name as RouteName) : openable(route.instead ?? "/", args);
}
