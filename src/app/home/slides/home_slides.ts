import type { ViewStyle } from "react-native";
import { DateTimeHelper } from "@/app/common/date_time_helper";
import { t } from "@/app/common/t";
import type { AppConfigurationState } from "@/app/configuration/app_configuration_bloc";
import type { DiscountCampaign, HomeSlide } from "@/core/data/models/app_configuration";
import type { AppEnvironment } from "@/core/environment/app_environment";
import { countryCode } from "@/core/environment/country_option";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { linearGradients } from "@/packages/zarnel_ui/tokens/gradients";
import { colorFromHex } from "./color_from_hex";

export interface Slide {
  title: string;
  /** A picture of the app, or the address of one on the web. The slide without one types what people sell. */
  picture?: string;
  linkText: string;
  background: ViewStyle;
  opens: SlideTarget;
}

/** Where a slide leads: to a place that the app knows, or wherever its link does from outside the app. */
export type SlideTarget =
  | "boxNowListings"
  | "escrowLottery"
  | "sell"
  | "whyZarnel"
  | "fashion"
  | "support"
  | { readonly link: string };

type Site = Pick<AppEnvironment, "country" | "locale">;

/** What the site promotes: its campaigns, what is always there, and in between what the server adds. */
export function homeSlides(state: AppConfigurationState, site: Site): readonly Slide[] {
  const slides = [...campaignSlides(state, site), ...fixedSlides()];
  for (const slide of state.configuration?.homeSlides ?? []) {
    if (!slide.countries.includes(countryCode(site.country))) continue;
    slides.splice(Math.max(0, slide.position), 0, homeSlideBuilder(slide));
  }
  return slides;
}

const boxNowCampaignFlavors = {
  "box-now-1-eur-may-2023": "summer",
  "box-now-1-eur-sep-2023": "september",
  "box-now-cy-1-eur-march-2024": "september",
} as const;

function campaignSlides(state: AppConfigurationState, { locale }: Site): Slide[] {
  const oneEuro = state.campaignOf("one_euro_box_now_l2l");
  const free = state.campaignOf("free_box_now_l2l");
  const lottery = state.campaignOf("escrow_lottery");
  const endOf = ({ endsAt }: DiscountCampaign) =>
    DateTimeHelper.formatToDateMonthOnly(endsAt, locale);
  return [
    ...(oneEuro && isKnownFlavor(oneEuro.name)
      ? [
          {
            title: t(`discount_campaigns.discount_box_now_slider.${oneEuro.name}`),
            picture: `assets/images/boxnow/promos/${boxNowCampaignFlavors[oneEuro.name]}_zarnel.svg`,
            linkText: t("discount_campaigns.discount_box_now_slider.link"),
            background: { backgroundColor: colors.greenTint },
            opens: "boxNowListings" as const,
          },
        ]
      : []),
    ...(free
      ? [
          {
            title: t("discount_campaigns.free_box_now_l2l_slider", { args: [endOf(free)] }),
            picture: "assets/images/sliders/box-now-home-slide.svg",
            linkText: t("browse_listings"),
            background: { backgroundColor: colors.greenTint },
            opens: "boxNowListings" as const,
          },
        ]
      : []),
    ...(lottery
      ? [
          {
            title: t("escrow_lottery_slider.title", { args: [endOf(lottery)] }),
            picture: "assets/images/lottery/winning.svg",
            linkText: t("escrow_lottery_slider.subtitle"),
            background: { backgroundColor: colors.pinkTint },
            opens: "escrowLottery" as const,
          },
        ]
      : []),
  ];
}

const isKnownFlavor = (name: string): name is keyof typeof boxNowCampaignFlavors =>
  Object.hasOwn(boxNowCampaignFlavors, name);

const fixedSlides = (): Slide[] => [
  {
    title: t("buy_and_sell_used"),
    linkText: t("sell_something"),
    background: { backgroundColor: colors.yellowTint },
    opens: "sell",
  },
  {
    title: t("free_safe_transactions"),
    picture: "assets/images/sliders/announcement-torv.svg",
    linkText: t("learn_more"),
    background: linearGradients.mintBlue,
    opens: "whyZarnel",
  },
  {
    title: t("category_is_famous", { args: [t("fashion")] }),
    picture: "assets/images/sliders/slide-3.svg",
    linkText: t("browse_listings"),
    background: { backgroundColor: colors.roseTint },
    opens: "fashion",
  },
  {
    title: t("we_are_here_to_help_you"),
    picture: "assets/images/sliders/slide-4.svg",
    linkText: t("contact_us"),
    background: { backgroundColor: colors.blueTint },
    opens: "support",
  },
];

const homeSlideBuilder = ({ title, image, color, link }: HomeSlide): Slide => ({
  title,
  picture: image,
  linkText: link.text,
  background: { backgroundColor: colorFromHex(color, colors.white) },
  opens: { link: link.target },
});
