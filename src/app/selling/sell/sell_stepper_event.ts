import type { Asset } from "@/core/data/media/asset";
import type { ImageUploadResultDTO } from "@/core/data/media/image_upload_result_dto";
import type { TokenImageDTO } from "@/core/data/media/token_image_dto";
import type { Category } from "@/core/data/models/category";
import type { DynamicAttribute } from "@/core/data/models/dynamic_attribute";
import type { MeasurementOption } from "@/core/data/models/parcel";
import type { Place } from "@/core/data/models/place";
import { Value } from "@/packages/equality/value";
import type { EscrowMethodOption } from "./delivery";

export abstract class SellStepperEvent extends Value {}

export class LoadEditableProduct extends SellStepperEvent {
  constructor(readonly adId: string) {
    super();
  }
}

export class SaveTitle extends SellStepperEvent {
  constructor(readonly title: string) {
    super();
  }
}
export class AddImage extends SellStepperEvent {
  constructor(readonly images: readonly Asset[]) {
    super();
  }
}
export class AddImageFromCamera extends SellStepperEvent {
  constructor(readonly image: Asset) {
    super();
  }
}
export class ReOrderImage extends SellStepperEvent {
  constructor(
    readonly from: number,
    readonly to: number,
  ) {
    super();
  }
}
export class RemoveImage extends SellStepperEvent {
  constructor(readonly image: TokenImageDTO) {
    super();
  }
}
export class UploadImageAgain extends SellStepperEvent {
  constructor(readonly image: TokenImageDTO) {
    super();
  }
}
export class ImageUploaded extends SellStepperEvent {
  constructor(readonly result: ImageUploadResultDTO) {
    super();
  }
}

export class SaveProductCategory extends SellStepperEvent {
  constructor(readonly category: Category) {
    super();
  }
}
export class SaveProductCategoryFeaturedImages extends SellStepperEvent {
  constructor(readonly images: readonly string[]) {
    super();
  }
}

export class SaveDescription extends SellStepperEvent {
  constructor(readonly description: string) {
    super();
  }
}
export class SaveDynamicAttributes extends SellStepperEvent {
  constructor(readonly attributes: readonly DynamicAttribute[]) {
    super();
  }
}

/** The label of the kind of price. */
export class SaveTransactionType extends SellStepperEvent {
  constructor(readonly label: string) {
    super();
  }
}
export class SavePrice extends SellStepperEvent {
  constructor(readonly price: string) {
    super();
  }
}

export class SaveLocation extends SellStepperEvent {
  constructor(readonly location: Place) {
    super();
  }
}
export class SaveEscrowMethodOption extends SellStepperEvent {
  constructor(
    readonly option: EscrowMethodOption,
    readonly weight?: MeasurementOption,
  ) {
    super();
  }
}
export class ToggleCourier extends SellStepperEvent {
  constructor(readonly slug: string) {
    super();
  }
}

export class GoToNextStep extends SellStepperEvent {}
export class GoToPreviousStep extends SellStepperEvent {}
export class GoToStep extends SellStepperEvent {
  constructor(readonly step: number) {
    super();
  }
}
export class SubmitProduct extends SellStepperEvent {}

/** The person doesn't want it any more, or the server has it. A form that merely closes keeps its draft. */
export class DiscardDraft extends SellStepperEvent {}
