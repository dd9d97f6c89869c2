import type { ProductNavigationData } from "@/app/common/product_navigation_data";
import type { Category } from "@/core/data/models/category";
import type { Listing } from "@/core/data/models/listing";
import type { RequestParams } from "@/core/data/models/request_params";
import type { User } from "@/core/data/models/user";
import type { PhoneNumber } from "@/packages/phone_number/phone_number";

/**
 * The arguments of every named page. A page that isn't built yet takes what its table row says; its
 * own types come with it.
 */
export interface RouteArguments {
  "/": undefined;
  "/account": undefined;
  "/accept_payment": { order: unknown };
  "/blocked_users": undefined;
  "/boost_ads_overview_page": { boostable_ads?: readonly string[]; selected_package: string };
  "/boosted_ads": { initialTabIndex?: number } | undefined;
  "/boosted_ads_payment": { order: unknown; isPending: boolean };
  "/bundle_creation_page": { sellerId: string };
  "/buy_it_now": { adId: string };
  "/buy_it_now_unauthenticated": { productId: string };
  "/categories": undefined;
  "/confirm_account": { confirmAccountToken?: string } | undefined;
  "/contact_form_page": { email?: string; phone?: PhoneNumber; name?: string };
  "/conversation": { conversation: unknown };
  "/conversation_record_video": { hasAudioPermissions: boolean };
  "/conversations": undefined;
  "/delete": { adId?: string };
  "/deposit_route": undefined;
  "/disabled_ads_page": { status?: string } | undefined;
  "/donate_page": { refresh: () => void };
  "/favorites": { tab?: number } | undefined;
  "/gallery": undefined;
  "/immersive_browsing": unknown;
  "/integrated_shipment_route": { order: unknown };
  "/login": { redirectRouteDelegate?: () => void } | undefined;
  "/manage_ads": { tab?: string } | undefined;
  "/manual_shipment_route": { order: unknown; orderBloc: unknown; isReturn: boolean };
  "/navigation": undefined;
  "/order": { orderId: string; paymentInitiated?: boolean; orderLite?: unknown };
  "/password_page": { name: string; email: string };
  "/payment_3ds_page": { url?: string };
  "/payment_profile_creation": { paymentProfileTip?: string; isMinimumDetailsRequired: boolean };
  "/payments_overview": { tabIndex?: number } | undefined;
  "/pdfview_page": { url: string };
  "/privacy_consent_page": undefined;
  "/product": ProductNavigationData;
  "/register": { email: string; verificationCode: string; token: string };
  "/renew": { adId: string; fromDeepLink?: boolean };
  "/renew_multiple": { redirectedFromAdId?: string } | undefined;
  "/report_ad": { adId: string };
  "/report_conversation": { conversationId?: string };
  "/request_payment": { buyerId: string; itemBundleId: string };
  "/request_reset_password": { name: string; email: string };
  "/reset_password": { token?: string } | undefined;
  "/retry_payment": { orderId: string };
  "/review_refund_request": { order: unknown; orderBloc: unknown };
  "/review_request": { reviewRequestId: string };
  "/saved_searches": undefined;
  "/search":
    | {
        savedSearchId?: string;
        category?: Category;
        query?: string;
        params?: RequestParams;
        seller?: User;
      }
    | undefined;
  "/sell": undefined;
  "/sold_product": { listing: Listing };
  "/sub_categories": { parentCategory: Category; subCategories: readonly Category[] };
  "/transportation_request_creation": {
    conversationId: string;
    userId: string;
    name: string;
    email: string;
    phone?: string;
    product: unknown;
    otherUserName: string;
  };
  "/unconfirmed_navigation": undefined;
  "/update_password": undefined;
  "/update_tracking_number": { order?: unknown; orderBloc?: unknown };
  "/user_reviews": { sellerId: string };
  "/vacationModeRoute": undefined;
  "/verification_code": { email: string; token: string };
  "/withdraw": undefined;
}

export type RouteName = keyof RouteArguments;
