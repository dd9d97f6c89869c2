import type { PagesOf } from "@/app/routing/page_row";

export interface PaymentPages {
  "/payment_3ds_page": { url?: string };
  "/payment_profile_creation": { paymentProfileTip?: string; isMinimumDetailsRequired: boolean };
  "/retry_payment": { orderId: string };
}

export const paymentPages: PagesOf<PaymentPages> = {
  "/payment_3ds_page": { address: "/payment_3ds_page", needs: ["url"] },
  "/payment_profile_creation": {
    address: "/payment_profile_creation?isMinimumDetailsRequired",
    for: "confirmed",
    fromAddress: ({ isMinimumDetailsRequired }) => ({
      isMinimumDetailsRequired: isMinimumDetailsRequired === "true",
    }),
  },
  "/retry_payment": {
    address: "/retry_payment/:orderId",
    for: "confirmed",
    needs: ["orderId"],
    instead: "/payments_overview",
  },
};
