import { SellProduct } from "@/core/data/models/sell_product";
import { same } from "@/packages/equality/same";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { EscrowMethodOption } from "./delivery";
import { isStepComplete, lastStep } from "./step_completeness";

export class SubmitResult extends Value {
  readonly isSubmitted: boolean = false;
  readonly isPublished: boolean = false;
  readonly isUserConfirmed: boolean = true;
}

export class SellStepperState extends Value {
  static override readonly toldOnce: News<SellStepperState> = ["error", "isOutcomeUnknown"];

  readonly product: SellProduct = SellProduct.empty;
  /** The listing as it was before it was edited. */
  readonly initialProduct?: SellProduct;
  readonly editMode: boolean = false;
  readonly currentStep: number = 0;
  readonly escrowMethodOption: EscrowMethodOption = EscrowMethodOption.none;
  /** Pictures of other listings in the category. */
  readonly featureCategoryAds: readonly string[] = [];

  /** A request of the button at the foot is running. */
  readonly continueButtonLoading: boolean = false;
  readonly isLoadingCategory: boolean = false;
  readonly isLoadingProduct: boolean = false;
  /** Why the listing to edit isn't there. */
  readonly loadError?: ApiResponseException;
  readonly submitResponse: SubmitResult = new SubmitResult();

  /** What was sent to be published, as long as nobody knows what became of it. */
  readonly openTry?: SellProduct;

  /** The last failure. */
  readonly error?: ApiResponseException;
  /** Set with a failure after which the server may have the listing all the same. */
  readonly isOutcomeUnknown?: boolean;
  /** What the server found wrong, by the names of its fields. Each stays until the field is edited. */
  readonly refusals: Readonly<Record<string, string>> = {};

  isStepComplete(step: number): boolean {
    return isStepComplete(this.product, this.escrowMethodOption, step);
  }

  get isCurrentStepComplete(): boolean {
    return this.isStepComplete(this.currentStep);
  }

  get isBeingSent(): boolean {
    return this.continueButtonLoading && this.currentStep === lastStep;
  }

  get areImagesUploading(): boolean {
    return this.product.images.some(({ isUploading }) => isUploading);
  }

  get areImagesErrored(): boolean {
    return this.product.images.some(({ error }) => error !== undefined);
  }

  /** Saving would change the listing that was opened. */
  get isEditProductDirty(): boolean {
    const { initialProduct, product } = this;
    if (!initialProduct) return false;
    try {
      return !same(initialProduct.toMap(), product.toMap());
    } catch {
      return true; // It could be written before.
    }
  }

  /** The server names each photo by its place. */
  get imagesError(): readonly string[] {
    return Object.keys(this.refusals)
      .filter((field) => field.startsWith("images"))
      .map((field) => this.refusals[field] as string);
  }
}
