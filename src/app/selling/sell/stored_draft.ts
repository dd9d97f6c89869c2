import { Asset } from "@/core/data/media/asset";
import { SellProduct } from "@/core/data/models/sell_product";
import { StoredState } from "@/packages/bloc/stored_state";
import { bool, custom, int, list, oneOf, text } from "@/packages/record/kinds";
import { ownNames, record } from "@/packages/record/record";
import { discardDraft, draftKeys } from "../drafts";
import { EscrowMethodOption } from "./delivery";
import { SellStepperState } from "./sell_stepper_state";

const product = () =>
  custom(
    (json) => withPhotosAtHand(SellProduct.fromStorageJson(json)),
    (stored) => stored.toStorageJson(),
  );

/** What is kept of a listing that somebody is writing, until it is published or discarded. */
class Draft extends record(
  ownNames({
    userId: text(),
    product: product(),
    initialProduct: product().opt(),
    openTry: product().opt(),
    editMode: bool().or(false),
    currentStep: int().or(0),
    escrowMethodOption: oneOf(Object.values(EscrowMethodOption)),
    featureCategoryAds: list(text()).or([]),
  }),
) {
  get state(): SellStepperState {
    const { product, initialProduct, openTry, editMode, currentStep } = this;
    const { escrowMethodOption, featureCategoryAds } = this;
    return new SellStepperState().copyWith({
      product,
      initialProduct,
      openTry,
      editMode,
      currentStep,
      escrowMethodOption,
      featureCategoryAds,
    });
  }
}

/** The file of a photo may be gone by now; what was uploaded is shown from where the server has it. */
function withPhotosAtHand(stored: SellProduct): SellProduct {
  const images = stored.images.map((photo) =>
    photo.token && photo.url ? photo.copyWith({ image: new Asset({ path: photo.url }) }) : photo,
  );
  return stored.copyWith({ images });
}

/**
 * This person's draft of a new listing, or of the changes to the one with this id; any other gives way to it. A
 * listing without changes is loaded anew: it may have been changed elsewhere.
 */
export function draftOf(userId: string, adId?: string): StoredState<SellStepperState> {
  const key = adId === undefined ? draftKeys.written : draftKeys.edited;
  return new StoredState(
    "unfinished",
    key,
    (json) => {
      const { userId: writer, initialProduct, state } = Draft.fromJson(json);
      if (writer === userId && initialProduct?.id === adId) return state;
      discardDraft(key);
      return undefined;
    },
    (state: SellStepperState) =>
      state.isLoadingProduct || (state.editMode && !state.isEditProductDirty)
        ? undefined
        : new Draft({ ...state, userId }).toJson(),
  );
}
