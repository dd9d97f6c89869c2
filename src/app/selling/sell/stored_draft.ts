import { Asset } from "@/core/data/media/asset";
import { SellProduct } from "@/core/data/models/sell_product";
import { StoredState } from "@/packages/bloc/stored_state";
import { bool, custom, int, list, oneOf, text } from "@/packages/record/kinds";
import { ownNames, record } from "@/packages/record/record";
import { EscrowMethodOption } from "./delivery";
import { SellStepperState } from "./sell_stepper_state";

const product = () =>
  custom(
    (json) => withPhotosAtHand(SellProduct.fromStorageJson(json)),
    (stored) => stored.toStorageJson(),
  );

/** What is kept of a listing that somebody is writing, in case the app ends meanwhile. */
class Draft extends record(
  ownNames({
    userId: text(),
    product: product(),
    initialProduct: product().opt(),
    editMode: bool().or(false),
    currentStep: int().or(0),
    escrowMethodOption: oneOf(Object.values(EscrowMethodOption)),
    featureCategoryAds: list(text()).or([]),
  }),
) {
  get state(): SellStepperState {
    const { product, initialProduct, editMode, currentStep } = this;
    const { escrowMethodOption, featureCategoryAds } = this;
    return new SellStepperState().copyWith({
      product,
      initialProduct,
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

/** The draft of this person; another person's is deleted when it is found. */
export function draftOf(userId: string): StoredState<SellStepperState> {
  const stored: StoredState<SellStepperState> = new StoredState(
    "SellStepperBloc",
    (json) => {
      const draft = Draft.fromJson(json);
      if (draft.userId === userId) return draft.state;
      stored.delete();
      return undefined;
    },
    (state: SellStepperState) =>
      state.isLoadingProduct ? undefined : new Draft({ ...state, userId }).toJson(),
  );
  return stored;
}
