import type { ComponentType } from "react";
import { ButtonsGallery } from "@/packages/zarnel_ui/buttons/buttons_gallery";
import { CardsGallery } from "@/packages/zarnel_ui/cards/cards_gallery";
import { ControlsGallery } from "@/packages/zarnel_ui/controls/controls_gallery";
import { FeedbackGallery } from "@/packages/zarnel_ui/feedback/feedback_gallery";
import { InputsGallery } from "@/packages/zarnel_ui/inputs/inputs_gallery";
import { ListsGallery } from "@/packages/zarnel_ui/lists/lists_gallery";
import { OverlaysGallery } from "@/packages/zarnel_ui/overlays/overlays_gallery";
import { PlaceholdersGallery } from "@/packages/zarnel_ui/placeholders/placeholders_gallery";

/** What the gallery shows, by name: a line for each group of components. */
export const sections: Record<string, ComponentType> = {
  Buttons: ButtonsGallery,
  Cards: CardsGallery,
  Controls: ControlsGallery,
  Feedback: FeedbackGallery,
  Inputs: InputsGallery,
  Lists: ListsGallery,
  Overlays: OverlaysGallery,
  Placeholders: PlaceholdersGallery,
};
