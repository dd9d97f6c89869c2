import type { AccountPages } from "@/app/account/pages";
import type { AuthorizationPages } from "@/app/authorization/pages";
import type { BoostsPages } from "@/app/boosts/pages";
import type { BundlesPages } from "@/app/bundles/pages";
import type { ChatPages } from "@/app/chat/pages";
import type { CheckoutPages } from "@/app/checkout/pages";
import type { FavoritesPages } from "@/app/favorites/pages";
import type { GalleryPages } from "@/app/gallery/pages";
import type { HomePages } from "@/app/home/pages";
import type { ListingPages } from "@/app/listing_page/pages";
import type { MenuPages } from "@/app/menu/pages";
import type { OrdersPages } from "@/app/orders/pages";
import type { PaymentPages } from "@/app/payment/pages";
import type { PrivacyPages } from "@/app/privacy/pages";
import type { ReviewsPages } from "@/app/reviews/pages";
import type { SearchPages } from "@/app/search/pages";
import type { SellingPages } from "@/app/selling/pages";
import type { SupportPages } from "@/app/support/pages";
import type { WalletPages } from "@/app/wallet/pages";

export interface RouteArguments
  extends AccountPages,
    AuthorizationPages,
    BoostsPages,
    BundlesPages,
    ChatPages,
    CheckoutPages,
    FavoritesPages,
    GalleryPages,
    HomePages,
    ListingPages,
    MenuPages,
    OrdersPages,
    PaymentPages,
    PrivacyPages,
    ReviewsPages,
    SearchPages,
    SellingPages,
    SupportPages,
    WalletPages {}

export type RouteName = keyof RouteArguments;
