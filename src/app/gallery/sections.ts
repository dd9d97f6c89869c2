import type { ComponentType } from "react";
import { CaptchaGallery } from "@/app/captcha/captcha_gallery";
import { CountdownGallery } from "@/app/orders/meeting/countdown_gallery";
import { OrdersGallery } from "@/app/orders/orders_gallery";
import { PaymentGallery } from "@/app/payment/payment_gallery";
import { StrongAccessGallery } from "@/app/second_factor/strong_access_gallery";
import { PdfGallery } from "@/app/support/pdf/pdf_gallery";
import { ButtonsGallery } from "@/packages/zarnel_ui/buttons/buttons_gallery";
import { CardsGallery } from "@/packages/zarnel_ui/cards/cards_gallery";
import { ConfettiGallery } from "@/packages/zarnel_ui/confetti/confetti_gallery";
import { ControlsGallery } from "@/packages/zarnel_ui/controls/controls_gallery";
import { FeedbackGallery } from "@/packages/zarnel_ui/feedback/feedback_gallery";
import { InputsGallery } from "@/packages/zarnel_ui/inputs/inputs_gallery";
import { ListsGallery } from "@/packages/zarnel_ui/lists/lists_gallery";
import { OverlaysGallery } from "@/packages/zarnel_ui/overlays/overlays_gallery";
import { PlaceholdersGallery } from "@/packages/zarnel_ui/placeholders/placeholders_gallery";
import { ScrollingGallery } from "@/packages/zarnel_ui/scrolling/scrolling_gallery";
import { CategoriesGallery } from "./categories_gallery";
import { FeedsGallery, ListingCardsGallery, ListingGridGallery } from "./listings_gallery";
import { NavigationMenuGallery } from "./navigation_menu_gallery";
import { PeopleAndPricesGallery } from "./people_and_prices_gallery";
import { PicturesGallery } from "./pictures_gallery";
import { PlacesGallery } from "./places_gallery";
import { SpecialInputsGallery } from "./special_inputs_gallery";

export const sections: Record<string, ComponentType> = {
  Buttons: ButtonsGallery,
  Captcha: CaptchaGallery,
  Cards: CardsGallery,
  Categories: CategoriesGallery,
  "Codes, phones and couriers": SpecialInputsGallery,
  Confetti: ConfettiGallery,
  Controls: ControlsGallery,
  Countdown: CountdownGallery,
  Feedback: FeedbackGallery,
  Feeds: FeedsGallery,
  Inputs: InputsGallery,
  "Listing cards": ListingCardsGallery,
  "Listing grid": ListingGridGallery,
  Lists: ListsGallery,
  "Navigation menu": NavigationMenuGallery,
  Orders: OrdersGallery,
  Overlays: OverlaysGallery,
  Paying: PaymentGallery,
  "PDF documents": PdfGallery,
  "People and prices": PeopleAndPricesGallery,
  Pictures: PicturesGallery,
  Places: PlacesGallery,
  Placeholders: PlaceholdersGallery,
  Scrolling: ScrollingGallery,
  "Strong access": StrongAccessGallery,
};
