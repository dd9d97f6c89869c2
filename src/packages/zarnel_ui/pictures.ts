// Made by scripts/pictures.mjs from the files in assets/images.

/** Every picture of the app by its path, with its width divided by its height. */
export const pictures = {
  "assets/images/boxnow/promos/september_zarnel.svg": {
    source: require("../../../assets/images/boxnow/promos/september_zarnel.svg"),
    ratio: 1.3684,
  },
  "assets/images/boxnow/promos/summer_zarnel.svg": {
    source: require("../../../assets/images/boxnow/promos/summer_zarnel.svg"),
    ratio: 1.3684,
  },
  "assets/images/country_flags/bg_flag.svg": {
    source: require("../../../assets/images/country_flags/bg_flag.svg"),
    ratio: 1.5,
  },
  "assets/images/country_flags/bg_square.svg": {
    source: require("../../../assets/images/country_flags/bg_square.svg"),
    ratio: 1,
  },
  "assets/images/country_flags/cy_flag.svg": {
    source: require("../../../assets/images/country_flags/cy_flag.svg"),
    ratio: 1.5,
  },
  "assets/images/country_flags/cy_square.svg": {
    source: require("../../../assets/images/country_flags/cy_square.svg"),
    ratio: 1,
  },
  "assets/images/country_flags/gr_flag.svg": {
    source: require("../../../assets/images/country_flags/gr_flag.svg"),
    ratio: 1.5,
  },
  "assets/images/country_flags/gr_square.svg": {
    source: require("../../../assets/images/country_flags/gr_square.svg"),
    ratio: 1,
  },
  "assets/images/courier_logos/box-now-square.svg": {
    source: require("../../../assets/images/courier_logos/box-now-square.svg"),
    ratio: 1,
  },
  "assets/images/courier_logos/box-now.svg": {
    source: require("../../../assets/images/courier_logos/box-now.svg"),
    ratio: 1.6,
  },
  "assets/images/courier_logos/cyprus-post-no-background.svg": {
    source: require("../../../assets/images/courier_logos/cyprus-post-no-background.svg"),
    ratio: 1,
  },
  "assets/images/courier_logos/cyprus-post-square.svg": {
    source: require("../../../assets/images/courier_logos/cyprus-post-square.svg"),
    ratio: 1,
  },
  "assets/images/courier_logos/cyprus-post.svg": {
    source: require("../../../assets/images/courier_logos/cyprus-post.svg"),
    ratio: 1.6,
  },
  "assets/images/courier_logos/elta-post-no-background.svg": {
    source: require("../../../assets/images/courier_logos/elta-post-no-background.svg"),
    ratio: 1,
  },
  "assets/images/courier_logos/elta-post-square.svg": {
    source: require("../../../assets/images/courier_logos/elta-post-square.svg"),
    ratio: 1,
  },
  "assets/images/courier_logos/elta-post.svg": {
    source: require("../../../assets/images/courier_logos/elta-post.svg"),
    ratio: 1.6,
  },
  "assets/images/courier_logos/geniki-taxydromiki-no-background.svg": {
    source: require("../../../assets/images/courier_logos/geniki-taxydromiki-no-background.svg"),
    ratio: 1,
  },
  "assets/images/courier_logos/geniki-taxydromiki-square.svg": {
    source: require("../../../assets/images/courier_logos/geniki-taxydromiki-square.svg"),
    ratio: 1,
  },
  "assets/images/courier_logos/geniki-taxydromiki.svg": {
    source: require("../../../assets/images/courier_logos/geniki-taxydromiki.svg"),
    ratio: 1.6,
  },
  "assets/images/courier_logos/shipping-cost-icon.svg": {
    source: require("../../../assets/images/courier_logos/shipping-cost-icon.svg"),
    ratio: 1,
  },
  "assets/images/courier_logos/speedy-no-background.svg": {
    source: require("../../../assets/images/courier_logos/speedy-no-background.svg"),
    ratio: 1,
  },
  "assets/images/courier_logos/speedy-square.svg": {
    source: require("../../../assets/images/courier_logos/speedy-square.svg"),
    ratio: 1,
  },
  "assets/images/courier_logos/speedy.svg": {
    source: require("../../../assets/images/courier_logos/speedy.svg"),
    ratio: 1.6,
  },
  "assets/images/courier_logos/taxydromiki-placeholder.svg": {
    source: require("../../../assets/images/courier_logos/taxydromiki-placeholder.svg"),
    ratio: 1.2,
  },
  "assets/images/credit_card/mastercard.svg": {
    source: require("../../../assets/images/credit_card/mastercard.svg"),
    ratio: 1.5,
  },
  "assets/images/credit_card/paypal.svg": {
    source: require("../../../assets/images/credit_card/paypal.svg"),
    ratio: 1.5,
  },
  "assets/images/credit_card/visa.svg": {
    source: require("../../../assets/images/credit_card/visa.svg"),
    ratio: 1.5,
  },
  "assets/images/empty_saved_search.svg": {
    source: require("../../../assets/images/empty_saved_search.svg"),
    ratio: 1.2727,
  },
  "assets/images/escrow-icon.svg": {
    source: require("../../../assets/images/escrow-icon.svg"),
    ratio: 1,
  },
  "assets/images/escrow_banner/gift.svg": {
    source: require("../../../assets/images/escrow_banner/gift.svg"),
    ratio: 1,
  },
  "assets/images/escrow_banner/online-payment.svg": {
    source: require("../../../assets/images/escrow_banner/online-payment.svg"),
    ratio: 1,
  },
  "assets/images/escrow_banner/refund-policy.svg": {
    source: require("../../../assets/images/escrow_banner/refund-policy.svg"),
    ratio: 1,
  },
  "assets/images/escrow_banner/return-policy.svg": {
    source: require("../../../assets/images/escrow_banner/return-policy.svg"),
    ratio: 1,
  },
  "assets/images/escrow_banner/support.svg": {
    source: require("../../../assets/images/escrow_banner/support.svg"),
    ratio: 1,
  },
  "assets/images/hourglass.svg": {
    source: require("../../../assets/images/hourglass.svg"),
    ratio: 1,
  },
  "assets/images/logged_out_user_placeholder.png": {
    source: require("../../../assets/images/logged_out_user_placeholder.png"),
    ratio: 1,
  },
  "assets/images/lottery/money_sack.svg": {
    source: require("../../../assets/images/lottery/money_sack.svg"),
    ratio: 1.0667,
  },
  "assets/images/lottery/winning.svg": {
    source: require("../../../assets/images/lottery/winning.svg"),
    ratio: 1.3333,
  },
  "assets/images/mangopay-logos.png": {
    source: require("../../../assets/images/mangopay-logos.png"),
    ratio: 5.2,
  },
  "assets/images/maps.png": { source: require("../../../assets/images/maps.png"), ratio: 2 },
  "assets/images/meet-in-person.svg": {
    source: require("../../../assets/images/meet-in-person.svg"),
    ratio: 1.2,
  },
  "assets/images/money_tease.svg": {
    source: require("../../../assets/images/money_tease.svg"),
    ratio: 1.2727,
  },
  "assets/images/sectigo_trust_seal_md_2x.png": {
    source: require("../../../assets/images/sectigo_trust_seal_md_2x.png"),
    ratio: 3.25,
  },
  "assets/images/seller-intro.svg": {
    source: require("../../../assets/images/seller-intro.svg"),
    ratio: 1,
  },
  "assets/images/sliders/announcement-torv.svg": {
    source: require("../../../assets/images/sliders/announcement-torv.svg"),
    ratio: 1.3684,
  },
  "assets/images/sliders/box-now-home-slide.svg": {
    source: require("../../../assets/images/sliders/box-now-home-slide.svg"),
    ratio: 1.3684,
  },
  "assets/images/sliders/slide-3.svg": {
    source: require("../../../assets/images/sliders/slide-3.svg"),
    ratio: 1.3684,
  },
  "assets/images/sliders/slide-4.svg": {
    source: require("../../../assets/images/sliders/slide-4.svg"),
    ratio: 1.3684,
  },
  "assets/images/social_media/facebook.svg": {
    source: require("../../../assets/images/social_media/facebook.svg"),
    ratio: 1,
  },
  "assets/images/social_media/google.svg": {
    source: require("../../../assets/images/social_media/google.svg"),
    ratio: 1,
  },
  "assets/images/social_media/windows.svg": {
    source: require("../../../assets/images/social_media/windows.svg"),
    ratio: 1,
  },
  "assets/images/super_seller_active_image.svg": {
    source: require("../../../assets/images/super_seller_active_image.svg"),
    ratio: 0.9189,
  },
  "assets/images/super_seller_disabled_image.svg": {
    source: require("../../../assets/images/super_seller_disabled_image.svg"),
    ratio: 0.9189,
  },
  "assets/images/vip/buyer-protection-block.svg": {
    source: require("../../../assets/images/vip/buyer-protection-block.svg"),
    ratio: 2.1333,
  },
  "assets/images/vip/item-icon.svg": {
    source: require("../../../assets/images/vip/item-icon.svg"),
    ratio: 1,
  },
  "assets/images/vip/meet-in-person-icon.svg": {
    source: require("../../../assets/images/vip/meet-in-person-icon.svg"),
    ratio: 1,
  },
  "assets/images/xmas-footer.png": {
    source: require("../../../assets/images/xmas-footer.png"),
    ratio: 4.1538,
  },
} as const;
