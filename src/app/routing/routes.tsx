import { type ComponentType, type LazyExoticComponent, lazy, type ReactNode } from "react";
import { settings } from "@/core/settings";
import type { AddressValues } from "./address";
import type { RouteArguments, RouteName } from "./route_arguments";

export interface Route<Args = never> {
  /** The page's address in the browser; see `writeAddress`. */
  readonly address: string;
  /** Who may see the page: anyone, signed-in people, or signed-in people with a confirmed account. */
  readonly for?: "anyone" | "signedIn" | "confirmed";
  /** A row without a page shows a plain one that names the route. */
  readonly page?: (args: Args) => ReactNode;
  /** What the address carries, where that isn't the arguments' own plain values. */
  readonly toAddress?: (args: Args) => object;
  /** The arguments that an address stands for; undefined opens home instead. */
  readonly fromAddress?: (values: AddressValues) => Args | undefined;
  /** How the page comes into view. */
  readonly appears?: "slides" | "atOnce" | "overThePageBelow";
}

const AllCategories = page(() => import("@/app/discovery/home/all_categories"), "AllCategories");
const GalleryPage = page(() => import("@/app/gallery/gallery_page"), "GalleryPage");

export const routes: { readonly [Name in RouteName]: Route<RouteArguments[Name]> } = {
  "/": { address: "/", page: () => <AllCategories /> },
  "/account": { address: "/account", for: "confirmed" },
  "/accept_payment": { address: "/accept_payment", for: "confirmed" },
  "/blocked_users": { address: "/blocked_users", for: "confirmed" },
  "/boost_ads_overview_page": { address: "/boost_ads_overview_page", for: "confirmed" },
  "/boosted_ads": { address: "/boosted_ads", for: "confirmed" },
  "/boosted_ads_payment": { address: "/boosted_ads_payment", for: "confirmed" },
  "/bundle_creation_page": { address: "/bundle_creation_page/:sellerId", for: "confirmed" },
  "/buy_it_now": { address: "/buy_it_now/:adId", for: "confirmed" },
  "/buy_it_now_unauthenticated": { address: "/buy_it_now_unauthenticated/:productId" },
  "/categories": { address: "/categories", page: () => <AllCategories /> },
  "/confirm_account": {
    address: "/confirm_account",
    for: "signedIn",
    appears: "overThePageBelow",
  },
  "/contact_form_page": { address: "/contact_form_page" },
  "/conversation": { address: "/conversation", for: "confirmed" },
  "/conversation_record_video": { address: "/conversation_record_video", for: "confirmed" },
  "/conversations": { address: "/conversations", for: "confirmed" },
  "/delete": { address: "/delete/:adId", for: "confirmed" },
  "/deposit_route": { address: "/deposit_route" },
  "/disabled_ads_page": { address: "/disabled_ads_page" },
  "/donate_page": { address: "/donate_page" },
  "/favorites": { address: "/favorites", for: "confirmed" },
  "/gallery": {
    address: "/gallery",
    page: () => <GalleryPage />,
    fromAddress: () => (settings.hasGallery ? null : undefined) as undefined,
  },
  "/immersive_browsing": { address: "/immersive_browsing" },
  "/integrated_shipment_route": { address: "/integrated_shipment_route", for: "confirmed" },
  "/login": { address: "/login" },
  "/manage_ads": { address: "/manage_ads", for: "confirmed" },
  "/manual_shipment_route": { address: "/manual_shipment_route", for: "confirmed" },
  "/navigation": { address: "/navigation" },
  "/order": { address: "/order/:orderId", for: "confirmed" },
  "/password_page": { address: "/password_page" },
  "/payment_3ds_page": { address: "/payment_3ds_page" },
  "/payment_profile_creation": { address: "/payment_profile_creation", for: "confirmed" },
  "/payments_overview": { address: "/payments_overview", for: "confirmed" },
  "/pdfview_page": { address: "/pdfview_page" },
  "/privacy_consent_page": { address: "/privacy_consent_page" },
  "/product": { address: "/product/:id" },
  "/register": { address: "/register" },
  "/renew": { address: "/renew/:adId", for: "confirmed" },
  "/renew_multiple": { address: "/renew_multiple", for: "confirmed" },
  "/report_ad": { address: "/report_ad/:adId" },
  "/report_conversation": { address: "/report_conversation" },
  "/request_payment": { address: "/request_payment/:buyerId/:itemBundleId", for: "confirmed" },
  "/request_reset_password": { address: "/request_reset_password" },
  "/reset_password": { address: "/reset_password" },
  "/retry_payment": { address: "/retry_payment/:orderId", for: "confirmed" },
  "/review_refund_request": { address: "/review_refund_request", for: "confirmed" },
  "/review_request": { address: "/review_request/:reviewRequestId" },
  "/saved_searches": { address: "/saved_searches", for: "confirmed" },
  "/search": { address: "/search", appears: "atOnce" },
  "/sell": { address: "/sell", for: "confirmed" },
  "/sold_product": { address: "/sold_product" },
  "/sub_categories": { address: "/sub_categories" },
  "/transportation_request_creation": {
    address: "/transportation_request_creation",
    for: "confirmed",
  },
  "/unconfirmed_navigation": { address: "/unconfirmed_navigation" },
  "/update_password": { address: "/update_password", for: "confirmed" },
  "/update_tracking_number": { address: "/update_tracking_number", for: "confirmed" },
  "/user_reviews": { address: "/user_reviews/:sellerId" },
  "/vacationModeRoute": { address: "/vacationModeRoute" },
  "/verification_code": { address: "/verification_code" },
  "/withdraw": { address: "/withdraw", for: "confirmed" },
};

/** A page that is loaded when it is first opened. */
function page<Name extends string, Props>(
  load: () => Promise<Record<Name, ComponentType<Props>>>,
  name: Name,
): LazyExoticComponent<ComponentType<Props>> {
  return lazy(async () => ({ default: (await load())[name] }));
}
