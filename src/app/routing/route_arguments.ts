import type { AuthorizationPages } from "@/app/authorization/pages";
import type { BoostsPages } from "@/app/boosts/pages";
import type { ChatPages } from "@/app/chat/pages";
import type { CheckoutPages } from "@/app/checkout/pages";
import type { DiscoveryPages } from "@/app/discovery/pages";
import type { GalleryPages } from "@/app/gallery/pages";
import type { MenuPages } from "@/app/menu/pages";
import type { OrdersPages } from "@/app/orders/pages";
import type { PaymentPages } from "@/app/payment/pages";
import type { ReviewsPages } from "@/app/reviews/pages";
import type { SellingPages } from "@/app/selling/pages";
import type { ShippingPages } from "@/app/shipping/pages";
import type { SupportPages } from "@/app/support/pages";
import type { UserPages } from "@/app/user/pages";
import type { WalletPages } from "@/app/wallet/pages";

/** The arguments of every named page. */
export interface RouteArguments
  extends AuthorizationPages,
    BoostsPages,
    ChatPages,
    CheckoutPages,
    DiscoveryPages,
    GalleryPages,
    MenuPages,
    OrdersPages,
    PaymentPages,
    ReviewsPages,
    SellingPages,
    ShippingPages,
    SupportPages,
    UserPages,
    WalletPages {
  "/": undefined;
}

export type RouteName = keyof RouteArguments;
