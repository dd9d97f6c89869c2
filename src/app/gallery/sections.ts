import type { ComponentType } from "react";
import { ButtonsGallery } from "@/packages/zarnel_ui/buttons/buttons_gallery";
import { CardsGallery } from "@/packages/zarnel_ui/cards/cards_gallery";
import { InputsGallery } from "@/packages/zarnel_ui/inputs/inputs_gallery";
import { OverlaysGallery } from "@/packages/zarnel_ui/overlays/overlays_gallery";

/** What the gallery shows, by name: a line for each group of components. */
export const sections: Record<string, ComponentType> = {
  Buttons: ButtonsGallery,
  Cards: CardsGallery,
  Inputs: InputsGallery,
  Overlays: OverlaysGallery,
};
