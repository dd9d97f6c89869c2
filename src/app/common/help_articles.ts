import { AppRouter } from "@/app/routing/app_router";
import { locate } from "@/core/locator";

const article = (path: string) => (supportMainPage: string) => `${supportMainPage}/${path}`;

/** Help-centre articles, by the address of the country's support site. */
export const Links = {
  goodCauseSupporterBadge: article("donations-promo"),
  kyc: article("knowledge-base/kyc/"),
  reviews: article("knowledge-base/user-reviews/"),
  privacy: article("knowledge-base/privacy-notice/"),
  terms: article("knowledge-base/terms-of-use/"),
  twoFactorAuth: article("knowledge-base/2fa/"),
  boostAds: article("knowledge-base/boosting-ads/"),
  tradingTips: article("knowledge-base/safety-tips/"),
  guaranteedTransactions: article("article-categories/buy-via-zarnel/"),
  whatIsGuaranteedTransactions: article("knowledge-base/buy-via-zarnel/"),
  howToBecomeSuperSeller: article("knowledge-base/super-seller/"),
  escrowLottery: article("knowledge-base/zarnel-giveaway-jan-2022/"),
  whyZarnel: article("knowledge-base/why-zarnel/"),
  pausedAds: article("knowledge-base/paused-ads/"),
  mipToShipmentInstructions: article("knowledge-base/mip-to-shipment-instructions/"),
  iAmSellerShipmentEscrow: article("knowledge-base/seller-shipping/"),
  iAmSellerMipEscrow: article("knowledge-base/seller-mip/"),
  disputesZarnel: article("knowledge-base/disputes-zarnel/"),
  dataProtection: article("knowledge-base/personal-info/"),
  despositsAndWithdrawlsInfo: article("knowledge-base/wallet-deposit-withdrawal/"),
  moreAboutCharity: article("knowledge-base/donations"),
  dac7LearnMore: article("knowledge-base/dac7/"),
  buyNowCost: article("knowledge-base/service-fee/"),
  escrowReturnProcess: article("knowledge-base/refunds/"),
  parcelShippingProcess: article("knowledge-base/shipping-procedure/"),
  zarnelWallet: article("knowledge-base/zarnel-wallet/"),
  sellingTips: article("knowledge-base/selling-tips/"),
  adPricePoint: article("knowledge-base/asking-price/"),
  vacationModeFaq: article("knowledge-base/vacation-mode/"),
  courierHelper: (anchor: string, supportMainPage: string) =>
    `${supportMainPage}/knowledge-base/courier-info/#${encodeURIComponent(anchor)}`,

  /** These two stand on the main site. */
  contactUs: article("contact?source=mobile"),
  transportationPriceIndication: (baseurl: string, language: string) =>
    `${baseurl}/transportation-requests/prices?lang=${language}`,
};

export const openArticle = (link: (supportMainPage: string) => string) =>
  AppRouter.openInExternalWebView(link(locate("environment").supportMainPage));
