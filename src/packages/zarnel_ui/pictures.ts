// Made by scripts/pictures.mjs from the files in assets/images.

/** Every picture of the app by its path, with its width divided by its height. */
export const pictures = {
  "assets/images/boosted_ads/ad-posted.svg": {
    source: require("../../../assets/images/boosted_ads/ad-posted.svg"),
    ratio: 1.1765,
  },
  "assets/images/boosted_ads/woman_wink.svg": {
    source: require("../../../assets/images/boosted_ads/woman_wink.svg"),
    ratio: 1.0909,
  },
  "assets/images/boxnow/box_now_logo_wide.png": {
    source: require("../../../assets/images/boxnow/box_now_logo_wide.png"),
    ratio: 3.2727,
  },
  "assets/images/boxnow/integrated_shipment_instructions_2.jpg": {
    source: require("../../../assets/images/boxnow/integrated_shipment_instructions_2.jpg"),
    ratio: 1.6364,
  },
  "assets/images/boxnow/integrated_shipment_instructions_3.jpg": {
    source: require("../../../assets/images/boxnow/integrated_shipment_instructions_3.jpg"),
    ratio: 1.6364,
  },
  "assets/images/boxnow/integrated_shipment_instructions_4.jpg": {
    source: require("../../../assets/images/boxnow/integrated_shipment_instructions_4.jpg"),
    ratio: 1.6364,
  },
  "assets/images/boxnow/integrated_shipment_instructions_5.jpg": {
    source: require("../../../assets/images/boxnow/integrated_shipment_instructions_5.jpg"),
    ratio: 1.6364,
  },
  "assets/images/boxnow/large-parcel.svg": {
    source: require("../../../assets/images/boxnow/large-parcel.svg"),
    ratio: 1.2,
  },
  "assets/images/boxnow/medium-parcel.svg": {
    source: require("../../../assets/images/boxnow/medium-parcel.svg"),
    ratio: 1.2,
  },
  "assets/images/boxnow/parcel_label_cy_gr_boxnow-2.png": {
    source: require("../../../assets/images/boxnow/parcel_label_cy_gr_boxnow-2.png"),
    ratio: 1.6364,
  },
  "assets/images/boxnow/promos/september_zarnel.svg": {
    source: require("../../../assets/images/boxnow/promos/september_zarnel.svg"),
    ratio: 1.3684,
  },
  "assets/images/boxnow/promos/summer_zarnel.svg": {
    source: require("../../../assets/images/boxnow/promos/summer_zarnel.svg"),
    ratio: 1.3684,
  },
  "assets/images/boxnow/small-parcel.svg": {
    source: require("../../../assets/images/boxnow/small-parcel.svg"),
    ratio: 1.2,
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
  "assets/images/delivery_methods/mip.svg": {
    source: require("../../../assets/images/delivery_methods/mip.svg"),
    ratio: 1.6,
  },
  "assets/images/delivery_methods/truck.svg": {
    source: require("../../../assets/images/delivery_methods/truck.svg"),
    ratio: 1.6,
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
  "assets/images/escrow_walkthrough/buy-via-Zarnel.png": {
    source: require("../../../assets/images/escrow_walkthrough/buy-via-Zarnel.png"),
    ratio: 1.5,
  },
  "assets/images/escrow_walkthrough/payment-security.png": {
    source: require("../../../assets/images/escrow_walkthrough/payment-security.png"),
    ratio: 1.5,
  },
  "assets/images/escrow_walkthrough/shipping-quarantee.png": {
    source: require("../../../assets/images/escrow_walkthrough/shipping-quarantee.png"),
    ratio: 1.5,
  },
  "assets/images/escrow_walkthrough/transaction-transparency.png": {
    source: require("../../../assets/images/escrow_walkthrough/transaction-transparency.png"),
    ratio: 1.5,
  },
  "assets/images/geniki_taxydromiki/integrated_shipment_instructions_3.jpg": {
    source: require("../../../assets/images/geniki_taxydromiki/integrated_shipment_instructions_3.jpg"),
    ratio: 1.6364,
  },
  "assets/images/geniki_taxydromiki/integrated_shipment_instructions_4.jpg": {
    source: require("../../../assets/images/geniki_taxydromiki/integrated_shipment_instructions_4.jpg"),
    ratio: 1.6364,
  },
  "assets/images/hourglass.svg": {
    source: require("../../../assets/images/hourglass.svg"),
    ratio: 1,
  },
  "assets/images/icon_charity.svg": {
    source: require("../../../assets/images/icon_charity.svg"),
    ratio: 1,
  },
  "assets/images/integrated_shipment_instructions/integrated_shipment_instructions_1.jpg": {
    source: require("../../../assets/images/integrated_shipment_instructions/integrated_shipment_instructions_1.jpg"),
    ratio: 1.6364,
  },
  "assets/images/integrated_shipment_instructions/integrated_shipment_instructions_2.jpg": {
    source: require("../../../assets/images/integrated_shipment_instructions/integrated_shipment_instructions_2.jpg"),
    ratio: 1.6364,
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
  "assets/images/manual_shipment_instructions/instruction_1.jpg": {
    source: require("../../../assets/images/manual_shipment_instructions/instruction_1.jpg"),
    ratio: 1.6364,
  },
  "assets/images/manual_shipment_instructions/instruction_2.jpg": {
    source: require("../../../assets/images/manual_shipment_instructions/instruction_2.jpg"),
    ratio: 1.6364,
  },
  "assets/images/manual_shipment_instructions/instruction_3.jpg": {
    source: require("../../../assets/images/manual_shipment_instructions/instruction_3.jpg"),
    ratio: 1.6364,
  },
  "assets/images/manual_shipment_instructions/instruction_4.jpg": {
    source: require("../../../assets/images/manual_shipment_instructions/instruction_4.jpg"),
    ratio: 1.6364,
  },
  "assets/images/manual_shipment_instructions/instruction_5.jpg": {
    source: require("../../../assets/images/manual_shipment_instructions/instruction_5.jpg"),
    ratio: 1.6364,
  },
  "assets/images/manual_shipment_instructions/instruction_6.jpg": {
    source: require("../../../assets/images/manual_shipment_instructions/instruction_6.jpg"),
    ratio: 1.6364,
  },
  "assets/images/maps.png": {
    source: require("../../../assets/images/maps.png"),
    ratio: 2,
  },
  "assets/images/meet-in-person.svg": {
    source: require("../../../assets/images/meet-in-person.svg"),
    ratio: 1.2,
  },
  "assets/images/money_tease.svg": {
    source: require("../../../assets/images/money_tease.svg"),
    ratio: 1.2727,
  },
  "assets/images/rating.svg": {
    source: require("../../../assets/images/rating.svg"),
    ratio: 1.4444,
  },
  "assets/images/sectigo_trust_seal_md_2x.png": {
    source: require("../../../assets/images/sectigo_trust_seal_md_2x.png"),
    ratio: 2.375,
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
  "assets/images/speedy/integrated_shipment_instructions_3.jpg": {
    source: require("../../../assets/images/speedy/integrated_shipment_instructions_3.jpg"),
    ratio: 1.6364,
  },
  "assets/images/speedy/speedy_placeholder.svg": {
    source: require("../../../assets/images/speedy/speedy_placeholder.svg"),
    ratio: 1.5,
  },
  "assets/images/super_seller_active_image.svg": {
    source: require("../../../assets/images/super_seller_active_image.svg"),
    ratio: 0.9189,
  },
  "assets/images/super_seller_disabled_image.svg": {
    source: require("../../../assets/images/super_seller_disabled_image.svg"),
    ratio: 0.9189,
  },
  "assets/images/transactions-v3.png": {
    source: require("../../../assets/images/transactions-v3.png"),
    ratio: 1,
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
  "assets/images/zarnel-wallet-logo.svg": {
    source: require("../../../assets/images/zarnel-wallet-logo.svg"),
    ratio: 4.625,
  },
} as const;
