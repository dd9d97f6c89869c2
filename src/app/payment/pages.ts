import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";

export interface PaymentPages {
  "/payment_3ds_page": { url: string; orderId: string };
  "/payment_profile_creation": { paymentProfileTip?: string; isMinimumDetailsRequired: boolean };
}

export const paymentPages: PagesOf<PaymentPages> = {
  "/payment_3ds_page": {
    address: "/payment_3ds_page/:orderId",
    page: pageOnDemand(() => import("./processing/payment_card_3d_secure"), "PaymentCard3dSecure"),
    // The bank's address stays out of our own. Whoever comes back without it learns where the deal stands.
    needs: ["url"],
    instead: "/order",
  },
  "/payment_profile_creation": {
    address: "/payment_profile_creation?isMinimumDetailsRequired",
    for: "confirmed",
    page: pageOnDemand(
      () => import("./profile/payment_profile_creation_page"),
      "PaymentProfileCreationPage",
    ),
    fromAddress: ({ isMinimumDetailsRequired }) => ({
      isMinimumDetailsRequired: isMinimumDetailsRequired === "true",
    }),
  },
};
