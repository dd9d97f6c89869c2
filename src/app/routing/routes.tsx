import type { ReactNode } from "react";
import { findCategory } from "@/app/common/categories/find_category";
import { ProductNavigationData } from "@/app/common/product_navigation_data";
import { Listing } from "@/core/data/models/listing";
import { User } from "@/core/data/models/user";
import { locate } from "@/core/locator";
import { settings } from "@/core/settings";
import type { AddressValues } from "./address";
import { pageOnDemand } from "./page_on_demand";
import type { RouteArguments, RouteName } from "./route_arguments";

export interface Route<Args = never> {
  /**
   * The page's address in the browser, with the names of all that it carries; see `address.ts`.
   * Tokens, e-mail addresses and outside links stay out: an address is remembered and passed on.
   */
  readonly address: string;
  /** Who may see the page: anyone, signed-in people, or signed-in people with a confirmed account. */
  readonly for?: "anyone" | "signedIn" | "confirmed";
  /** A row without a page shows a plain one that names the route. */
  readonly page?: (args: Args) => ReactNode;
  /** How the page comes into view. */
  readonly appears?: "slides" | "atOnce" | "overThePageBelow";

  /** The arguments that the page can't do without. */
  readonly needs?: readonly string[];
  /** The page that opens without them, with what there is; home unless given. */
  readonly instead?: RouteName;
  /** What the address carries, where that isn't the arguments' own fields. */
  readonly toAddress?: (args: Args) => object;
  /** The arguments that an address stands for, where they aren't its own texts; they may have to be loaded. */
  readonly fromAddress?: (values: AddressValues) => object | Promise<object>;
}

const AllCategories = pageOnDemand(
  () => import("@/app/discovery/home/all_categories"),
  "AllCategories",
);
const GalleryPage = pageOnDemand(() => import("@/app/gallery/gallery_page"), "GalleryPage");
const LoginPage = pageOnDemand(() => import("@/app/authorization/login/login_page"), "LoginPage");
const PasswordPage = pageOnDemand(
  () => import("@/app/authorization/login/password_page"),
  "PasswordPage",
);
const VerificationCodePage = pageOnDemand(
  () => import("@/app/authorization/registration/verification_code_page"),
  "VerificationCodePage",
);
const ProductPage = pageOnDemand(
  () => import("@/app/discovery/product_page/product_page"),
  "ProductPage",
);
const RegisterPage = pageOnDemand(
  () => import("@/app/authorization/registration/register_page"),
  "RegisterPage",
);
const RequestResetPasswordPage = pageOnDemand(
  () => import("@/app/authorization/password_reset/request_reset_password_page"),
  "RequestResetPasswordPage",
);
const ResetPasswordPage = pageOnDemand(
  () => import("@/app/authorization/password_reset/reset_password_page"),
  "ResetPasswordPage",
);
const ConfirmAccountDialog = pageOnDemand(
  () => import("@/app/authorization/confirmation/confirm_account_page"),
  "ConfirmAccountDialog",
);
const NavigationPage = pageOnDemand(() => import("@/app/menu/navigation_page"), "NavigationPage");
const PdfPage = pageOnDemand(() => import("@/app/common/pdf/pdf_page"), "PdfPage");
const PrivacyPageView = pageOnDemand(
  () => import("@/app/user/privacy_consent/privacy_page_view"),
  "PrivacyPageView",
);
const SearchScreen = pageOnDemand(
  () => import("@/app/discovery/search/search_screen"),
  "SearchScreen",
);
const SoldProductPage = pageOnDemand(
  () => import("@/app/discovery/sold_product_page/sold_product_page"),
  "SoldProductPage",
);
const SubCategories = pageOnDemand(
  () => import("@/app/discovery/home/sub_categories"),
  "SubCategories",
);
const UnconfirmedNavigationPage = pageOnDemand(
  () => import("@/app/menu/unconfirmed_navigation_page"),
  "UnconfirmedNavigationPage",
);

/** Most people open a listing next. A failure shows when they do. */
export const prepareLikelyPages = () => void ProductPage.prepare().catch(() => {});

/** Pages about one order whose address can only name it: reloaded, they give way to the order itself. */
const partOfOrder = {
  needs: ["order"],
  instead: "/order",
  toAddress: ({ order }: { order?: unknown }) => ({ orderId: (order as { id: string }).id }),
} as const;

export const routes: { readonly [Name in RouteName]: Route<RouteArguments[Name]> } = {
  "/": { address: "/" }, // comes with the app itself: see `RoutePage`
  "/account": { address: "/account", for: "confirmed" },
  "/accept_payment": { address: "/accept_payment/:orderId", for: "confirmed", ...partOfOrder },
  "/blocked_users": { address: "/blocked_users", for: "confirmed" },
  "/boost_ads_overview_page": {
    address: "/boost_ads_overview_page?selected_package&boostable_ads",
    for: "confirmed",
    needs: ["selected_package"],
    instead: "/boosted_ads",
    fromAddress: ({ boostable_ads, ...rest }) => ({
      ...rest,
      boostable_ads: boostable_ads?.split(",").filter(Boolean),
    }),
  },
  "/boosted_ads": {
    address: "/boosted_ads?initialTabIndex",
    for: "confirmed",
    fromAddress: ({ initialTabIndex }) => ({ initialTabIndex: wholeNumber(initialTabIndex) }),
  },
  "/boosted_ads_payment": {
    address: "/boosted_ads_payment",
    for: "confirmed",
    needs: ["order"],
    instead: "/boosted_ads",
  },
  "/bundle_creation_page": {
    address: "/bundle_creation_page/:sellerId",
    for: "confirmed",
    needs: ["sellerId"],
  },
  "/buy_it_now": { address: "/buy_it_now/:adId", for: "confirmed", needs: ["adId"] },
  "/buy_it_now_unauthenticated": {
    address: "/buy_it_now_unauthenticated/:productId",
    needs: ["productId"],
  },
  "/categories": { address: "/categories", page: () => <AllCategories /> },
  "/confirm_account": {
    address: "/confirm_account",
    for: "signedIn",
    page: (args) => <ConfirmAccountDialog {...args} />,
    appears: "overThePageBelow",
  },
  "/contact_form_page": { address: "/contact_form_page" },
  "/conversation": {
    address: "/conversation/:conversationId",
    for: "confirmed",
    needs: ["conversation"],
    instead: "/conversations",
    toAddress: ({ conversation }) => ({ conversationId: (conversation as { id: string }).id }),
  },
  "/conversation_record_video": {
    address: "/conversation_record_video",
    for: "confirmed",
    needs: ["hasAudioPermissions"],
    instead: "/conversations",
  },
  "/conversations": { address: "/conversations", for: "confirmed" },
  "/delete": {
    address: "/delete/:adId",
    for: "confirmed",
    needs: ["adId"],
    instead: "/manage_ads",
  },
  "/deposit_route": { address: "/deposit_route" },
  "/disabled_ads_page": { address: "/disabled_ads_page?status" },
  "/donate_page": { address: "/donate_page", fromAddress: () => ({ refresh: () => {} }) },
  "/favorites": {
    address: "/favorites?tab",
    for: "confirmed",
    fromAddress: ({ tab }) => ({ tab: wholeNumber(tab) }),
  },
  "/gallery": {
    address: "/gallery",
    page: () => <GalleryPage />,
    // Nothing brings this along, so a release shows home.
    needs: settings.hasGallery ? [] : ["gallery"],
  },
  "/immersive_browsing": { address: "/immersive_browsing", needs: ["searchResult"] },
  "/integrated_shipment_route": {
    address: "/integrated_shipment_route/:orderId",
    for: "confirmed",
    ...partOfOrder,
  },
  "/login": { address: "/login", page: (args) => <LoginPage {...args} /> },
  "/manage_ads": { address: "/manage_ads?tab", for: "confirmed" },
  "/manual_shipment_route": {
    address: "/manual_shipment_route/:orderId",
    for: "confirmed",
    ...partOfOrder,
  },
  "/navigation": { address: "/navigation", page: () => <NavigationPage /> },
  "/order": {
    address: "/order/:orderId",
    for: "confirmed",
    needs: ["orderId"],
    instead: "/payments_overview",
  },
  "/password_page": {
    address: "/password_page",
    page: (args) => <PasswordPage {...args} />,
    needs: ["name", "email"],
    instead: "/login",
  },
  "/payment_3ds_page": { address: "/payment_3ds_page", needs: ["url"] },
  "/payment_profile_creation": {
    address: "/payment_profile_creation?isMinimumDetailsRequired",
    for: "confirmed",
    fromAddress: ({ isMinimumDetailsRequired }) => ({
      isMinimumDetailsRequired: isMinimumDetailsRequired === "true",
    }),
  },
  "/payments_overview": {
    address: "/payments_overview?tabIndex",
    for: "confirmed",
    fromAddress: ({ tabIndex }) => ({ tabIndex: wholeNumber(tabIndex) }),
  },
  "/pdfview_page": {
    address: "/pdfview_page",
    needs: ["url"],
    page: ({ url }) => <PdfPage url={url} />,
  },
  "/privacy_consent_page": { address: "/privacy_consent_page", page: () => <PrivacyPageView /> },
  "/product": {
    address: "/product/:id",
    page: (opened) => <ProductPage opened={opened} />,
    needs: ["id"],
    fromAddress: ({ id = "" }) => new ProductNavigationData({ id }),
  },
  "/register": {
    address: "/register",
    page: (args) => <RegisterPage {...args} />,
    needs: ["email", "verificationCode", "token"],
    instead: "/login",
  },
  "/renew": { address: "/renew/:adId", for: "confirmed", needs: ["adId"], instead: "/manage_ads" },
  "/renew_multiple": { address: "/renew_multiple?redirectedFromAdId", for: "confirmed" },
  "/report_ad": { address: "/report_ad/:adId", needs: ["adId"] },
  "/report_conversation": { address: "/report_conversation?conversationId" },
  "/request_payment": {
    address: "/request_payment/:buyerId/:itemBundleId",
    for: "confirmed",
    needs: ["buyerId", "itemBundleId"],
    instead: "/conversations",
  },
  "/request_reset_password": {
    address: "/request_reset_password",
    page: (args) => <RequestResetPasswordPage {...args} />,
    needs: ["name", "email"],
    instead: "/login",
  },
  "/reset_password": {
    address: "/reset_password",
    page: (args) => <ResetPasswordPage {...args} />,
  },
  "/retry_payment": {
    address: "/retry_payment/:orderId",
    for: "confirmed",
    needs: ["orderId"],
    instead: "/payments_overview",
  },
  "/review_refund_request": {
    address: "/review_refund_request/:orderId",
    for: "confirmed",
    ...partOfOrder,
  },
  "/review_request": { address: "/review_request/:reviewRequestId", needs: ["reviewRequestId"] },
  "/saved_searches": { address: "/saved_searches", for: "confirmed" },
  "/search": {
    address: "/search?*",
    page: (args) => <SearchScreen {...args} />,
    appears: "atOnce",
    // The search's own parameters, as in the links that are shared.
    toAddress: ({ savedSearchId, category, query, params, seller } = {}) => ({
      seller: seller?.id,
      savedSearchId,
      ...params,
      q: (query ?? params?.q) || undefined,
      category: category?.id ?? params?.category,
    }),
    fromAddress: async ({ seller, savedSearchId, ...params }) => ({
      savedSearchId,
      params: Object.keys(params).length > 0 ? params : undefined,
      // A seller who can't be loaded now may be there for the search's next try.
      seller:
        seller &&
        (await locate("repository")
          .getUserDetails(seller)
          .catch(() => new User({ id: seller, name: "" }))),
    }),
  },
  "/sell": { address: "/sell", for: "confirmed" },
  "/sold_product": {
    address: "/sold_product/:id",
    page: (args) => <SoldProductPage {...args} />,
    needs: ["listing"],
    toAddress: ({ listing }) => ({ id: listing.id }),
    fromAddress: ({ id = "" }) => ({ listing: Listing.withOnlyId(id) }),
  },
  "/sub_categories": {
    address: "/sub_categories/:categoryId",
    page: (args) => <SubCategories {...args} />,
    needs: ["parentCategory"],
    instead: "/categories",
    toAddress: ({ parentCategory }) => ({ categoryId: parentCategory?.id }),
    fromAddress: async ({ categoryId }) => {
      const parentCategory = findCategory(
        await locate("repository").getAllCategories(),
        categoryId,
      );
      return { parentCategory, subCategories: parentCategory?.subCategories };
    },
  },
  "/transportation_request_creation": {
    address: "/transportation_request_creation/:conversationId",
    for: "confirmed",
    needs: ["product"],
    instead: "/conversation",
  },
  "/unconfirmed_navigation": {
    address: "/unconfirmed_navigation",
    page: () => <UnconfirmedNavigationPage />,
  },
  "/update_password": { address: "/update_password", for: "confirmed" },
  "/update_tracking_number": {
    address: "/update_tracking_number/:orderId",
    for: "confirmed",
    ...partOfOrder,
  },
  "/user_reviews": { address: "/user_reviews/:sellerId", needs: ["sellerId"] },
  "/vacationModeRoute": { address: "/vacationModeRoute" },
  "/verification_code": {
    address: "/verification_code",
    page: (args) => <VerificationCodePage {...args} />,
    needs: ["email", "token"],
    instead: "/login",
  },
  "/withdraw": { address: "/withdraw", for: "confirmed" },
};

/**
 * The page to open for these arguments: the one asked for, or the nearest one that can do with them.
 * An unknown name stands for home.
 */
export function openable(name: string, args: unknown): RouteName {
  const route: Route | undefined = routes[name as RouteName];
  if (!route) return "/";
  const given = (args ?? {}) as Record<string, unknown>;
  const isComplete = (route.needs ?? []).every((need) => (given[need] ?? "") !== "");
  return isComplete ? (name as RouteName) : openable(route.instead ?? "/", args);
}

const wholeNumber = (text = "") => (/^\d+$/.test(text) ? Number(text) : undefined);
