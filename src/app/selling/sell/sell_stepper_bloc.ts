import { EMPTY, filter, firstValueFrom, mergeMap, Subject, startWith } from "rxjs";
import { Asset } from "@/core/data/media/asset";
import type { ImageUploadResultDTO } from "@/core/data/media/image_upload_result_dto";
import type { MediaHandler } from "@/core/data/media/media_handler";
import { TokenImageDTO } from "@/core/data/media/token_image_dto";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import type { Category } from "@/core/data/models/category";
import type { PriceType } from "@/core/data/models/price_details";
import type { ProductCategoryAttributes } from "@/core/data/models/product_category_attributes";
import { SellProduct } from "@/core/data/models/sell_product";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import { droppable, restartable } from "@/packages/bloc/transformers";
import { same } from "@/packages/equality/same";
import { asResponseException } from "@/packages/zarnel_api/api_exception";
import { forgetFile, keepFile, keptFile } from "@/platform/kept_files";
import { discardPhoto, draftsKeptFor } from "../drafts";
import {
  deliveredBy,
  EscrowMethodOption,
  offersDelivery,
  usualCouriers,
  withDefaultCourier,
} from "./delivery";
import { isOutcomeUnknown } from "./publish_errors";
import { Publishing } from "./publishing";
import {
  AddImage,
  AddImageFromCamera,
  DiscardDraft,
  GoToNextStep,
  GoToPreviousStep,
  GoToStep,
  ImageUploaded,
  LoadEditableProduct,
  RemoveImage,
  ReOrderImage,
  SaveDescription,
  SaveDynamicAttributes,
  SaveEscrowMethodOption,
  SaveLocation,
  SavePrice,
  SaveProductCategory,
  SaveProductCategoryFeaturedImages,
  SaveTitle,
  SaveTransactionType,
  type SellStepperEvent,
  SubmitProduct,
  ToggleCourier,
  UploadImageAgain,
} from "./sell_stepper_event";
import { SellStepperState, SubmitResult } from "./sell_stepper_state";
import { lastStep } from "./step_completeness";
import { draftOf } from "./stored_draft";

type Selling = Pick<
  Repository,
  | "getEditableProduct"
  | "getProductCategoryAttributes"
  | "getCategorySuggestionsTextImage"
  | "submitAd"
  | "updateAd"
>;

interface Surroundings {
  readonly repository?: Selling;
  readonly mediaHandler?: Pick<MediaHandler, "upload" | "results">;
  /** Photos that were taken while the system had ended the app. */
  readonly lostImages?: () => Promise<readonly string[]>;
}

export const mostPhotos = 12;

/** Large photos are prepared a few at a time: each takes much memory. */
const uploadsAtOnce = 3;
const writeEveryMs = 200;

export class SellStepperBloc extends Bloc<SellStepperEvent, SellStepperState> {
  private readonly repository: Selling;
  private readonly uploads = new Subject<TokenImageDTO>();
  /** What was typed for each kind of price, by its value. */
  private readonly pricesByType = new Map<number, string>();
  private readonly forgetDraft: () => void;
  private isDraftForgotten = false;
  /** The last category's form. Another category may ask for the same answers. */
  private lastForm: ProductCategoryAttributes | undefined;
  private readonly publishing: Publishing;

  constructor(
    { id: userId, place: location }: AuthenticatedUser,
    /** The listing to edit; without one it is a new one. Either goes on with the draft that was left of it. */
    adId?: string,
    {
      repository = locate("repository"),
      mediaHandler = locate("mediaHandler"),
      lostImages = async () => [],
    }: Surroundings = {},
  ) {
    const draft = draftOf(userId, adId);
    const restored = draft.restore();
    const product = SellProduct.empty.copyWith({ location });
    super(restored ?? new SellStepperState().copyWith({ product, isLoadingProduct: !!adId }));
    this.repository = repository;
    this.publishing = new Publishing(repository, {
      openTry: () => this.state.openTry,
      keepOpenTry: (openTry) => this.emit(this.state.copyWith({ openTry })),
      keepId: (id) => this.save(this.product.copyWith({ id })),
    });

    const stop = draft.follow(this, { everyMs: writeEveryMs });
    this.forgetDraft = () => {
      this.isDraftForgotten = true;
      stop();
      // A form that was closed while its listing was sent may hear of it when the next one is being written.
      if (!this.isClosed || !draft.isReplaced) draft.delete();
    };
    this.on(DiscardDraft, this.forgetDraft);
    this.follow(draftsKeptFor, (person) => {
      if (person !== userId) this.forgetDraft();
    });
    const upload = (photo: TokenImageDTO) =>
      photo.cancelToken.signal.aborted ? EMPTY : mediaHandler.upload(photo);
    this.follow(this.uploads.pipe(mergeMap(upload, uploadsAtOnce)), () => {});

    this.handlePhotos();
    this.handleFields();
    this.handleSteps();
    this.on(LoadEditableProduct, (event, emit) => this.loadProduct(event.adId, emit), restartable);
    this.on(
      SaveProductCategory,
      (event, emit) => this.changeCategory(event.category, emit),
      restartable,
    );
    this.on(SubmitProduct, (_, emit) => this.submit(emit), droppable);

    // The stream begins with the latest result there ever was.
    this.follow(mediaHandler.results, (result) => this.add(new ImageUploaded(result)));

    if (adId && !restored) this.add(new LoadEditableProduct(adId));
    this.resume();
    void this.restoreLostImages(lostImages);
  }

  override close(): void {
    for (const photo of this.product.images) {
      photo.cancelUpload();
      // The draft needs those that aren't sent yet.
      if (photo.token || this.isDraftForgotten) discardPhoto(photo);
    }
    super.close();
  }

  /** Goes on with what was on its way when the app ended. */
  private resume(): void {
    const { images, category, productCategoryAttributes } = this.product;
    for (const photo of images) if (!photo.token) void this.findPhoto(photo);
    if (category && !productCategoryAttributes) this.add(new SaveProductCategory(category));
  }

  /** The file may lie elsewhere by now. */
  private async findPhoto({ taskId }: TokenImageDTO): Promise<void> {
    const path = await this.attempt(keptFile(taskId));
    const found = (photo: TokenImageDTO) =>
      photo.taskId === taskId && path ? photo.copyWith({ image: new Asset({ path }) }) : photo;
    this.save(this.product.copyWith({ images: this.product.images.map(found) }));
    const photo = this.product.images.find((each) => each.taskId === taskId);
    if (photo?.isUploading) this.uploads.next(photo);
  }

  private async attempt<T>(step: Promise<T>): Promise<T | undefined> {
    try {
      return await step;
    } catch (error) {
      this.reportError(error);
      return undefined;
    }
  }

  private async restoreLostImages(lostImages: () => Promise<readonly string[]>): Promise<void> {
    try {
      const paths = await lostImages();
      if (paths.length === 0) return;
      await this.when(({ isLoadingProduct }) => !isLoadingProduct);
      this.add(new AddImage(paths.map((path) => new Asset({ path }))));
    } catch (error) {
      this.reportError(error);
    }
  }

  /** Waits until it is so, or the form closes. */
  private async when(isSo: (state: SellStepperState) => boolean): Promise<void> {
    const states = this.stream.pipe(startWith(this.state), filter(isSo));
    await firstValueFrom(states, { defaultValue: undefined });
  }

  /** Changes the listing. What the server said about these fields is settled with that. */
  private save(product: SellProduct, ...fields: string[]): void {
    const refusals = Object.entries(this.state.refusals).filter(([name]) => !fields.includes(name));
    this.emit(this.state.copyWith({ product, refusals: Object.fromEntries(refusals) }));
  }

  private get product(): SellProduct {
    return this.state.product;
  }

  private handlePhotos(): void {
    const savePhotos = (images: readonly TokenImageDTO[]) => {
      const refused = Object.keys(this.state.refusals).filter((name) => name.startsWith("images"));
      this.save(this.product.copyWith({ images }), ...refused);
    };
    const upload = (photo: TokenImageDTO) => {
      void this.attempt(keepFile(photo.taskId, photo.image.path));
      this.uploads.next(photo);
    };
    const add = (photos: readonly TokenImageDTO[]) => {
      const { images } = this.product;
      const added = photos.slice(0, Math.max(0, mostPhotos - images.length));
      savePhotos([...images, ...added]);
      added.forEach(upload);
    };
    this.on(AddImage, ({ images }) => add(images.map(TokenImageDTO.fromAlbum)));
    this.on(AddImageFromCamera, ({ image }) => add([TokenImageDTO.fromCamera(image)]));
    this.on(ReOrderImage, ({ from, to }) => {
      const images = [...this.product.images];
      const [moved] = images.splice(from, 1);
      if (!moved || from < 0) return;
      images.splice(to, 0, moved);
      savePhotos(images);
    });
    this.on(RemoveImage, ({ image }) => {
      const { images } = this.product;
      const removed = images.find(({ taskId }) => taskId === image.taskId);
      removed?.cancelUpload();
      savePhotos(images.filter((photo) => photo !== removed));
      if (removed) discardPhoto(removed);
    });
    this.on(UploadImageAgain, ({ image: { taskId, image } }) => {
      const again = TokenImageDTO.fromAlbum(image);
      const { images } = this.product;
      if (!images.some((photo) => photo.taskId === taskId)) return;
      savePhotos(images.map((photo) => (photo.taskId === taskId ? again : photo)));
      upload(again);
      void this.attempt(forgetFile(taskId));
    });
    this.on(ImageUploaded, ({ result }) => {
      const { images } = this.product;
      if (!images.some((photo) => photo.taskId === result.taskId && photo.isUploading)) return;
      if (result.success) void this.attempt(forgetFile(result.taskId));
      const settled = (photo: TokenImageDTO) =>
        photo.taskId === result.taskId ? photo.copyWith(outcomeOf(result)) : photo;
      this.save(this.product.copyWith({ images: images.map(settled) }));
    });
  }

  private handleFields(): void {
    this.on(SaveTitle, ({ title }) =>
      this.save(this.product.copyWith({ title }), "title", "search"),
    );
    this.on(SaveDescription, ({ description }) =>
      this.save(this.product.copyWith({ description }), "description"),
    );
    this.on(SaveProductCategoryFeaturedImages, ({ images }) =>
      this.emit(this.state.copyWith({ featureCategoryAds: images })),
    );
    this.on(SaveDynamicAttributes, ({ attributes }) => this.saveAttributes(attributes));
    this.on(SaveTransactionType, ({ label }) => this.changePriceType(label));
    this.on(SavePrice, ({ price }) => {
      const { transactionType } = this.product;
      if (transactionType) this.pricesByType.set(transactionType.value, price);
      this.save(this.product.copyWith({ price }), "price");
    });
    this.on(SaveLocation, ({ location }) =>
      this.save(this.product.copyWith({ location }), "place_id"),
    );
    this.on(SaveEscrowMethodOption, ({ option, weight }) => this.changeDelivery(option, weight));
    this.on(ToggleCourier, ({ slug }) => {
      const { enabledCourierOptions: enabled } = this.product;
      const enabledCourierOptions = enabled.includes(slug)
        ? enabled.filter((each) => each !== slug)
        : [...enabled, slug];
      this.save(this.product.copyWith({ enabledCourierOptions }));
    });
  }

  private saveAttributes(attributes: SaveDynamicAttributes["attributes"]): void {
    const { productCategoryAttributes: form } = this.product;
    if (!form) return;
    const edited = attributes.filter((each) => !form.attributes.includes(each));
    const names = edited.flatMap(({ name, unit }) => [name, unit?.name ?? name]);
    const productCategoryAttributes = form.copyWith({ attributes });
    this.save(this.product.copyWith({ productCategoryAttributes }), ...names);
  }

  private changePriceType(label: string): void {
    const { product, escrowMethodOption } = this.state;
    const types = product.productCategoryAttributes?.priceTypes ?? [];
    const [type, another] = types.filter((each) => each.label === label);
    if (another) this.reportError(new Error(`Two kinds of prices are called "${label}"`));
    if (!type || another) return;
    const { transactionType: previous, price } = product;
    // An edited listing, or a draft that was found again, came with its price.
    if (this.pricesByType.size === 0 && previous && price)
      this.pricesByType.set(previous.value, price);
    const changed = product.copyWith({
      transactionType: type,
      allowBid: takesOffers(type),
      price: this.pricesByType.get(type.value) ?? price,
    });
    this.save(deliveredBy(escrowMethodOption, changed), "price_type", "price", "bids");
  }

  private changeDelivery(
    escrowMethodOption: EscrowMethodOption,
    weight: SaveEscrowMethodOption["weight"],
  ): void {
    const { product, initialProduct } = this.state;
    const { productCategoryAttributes: form, enabledCourierOptions: enabled } = product;
    // Whatever the server said of couriers, the listing had none so far.
    const isFirstSent =
      escrowMethodOption === EscrowMethodOption.everywhere &&
      initialProduct?.canMail === false &&
      same(enabled, initialProduct.enabledCourierOptions);
    const changed = product.copyWith({
      enabledCourierOptions: isFirstSent ? usualCouriers(form) : enabled,
      weight: weight?.value ?? product.weight,
      productCategoryAttributes: form?.copyWith({
        measurementWarning: weight?.warningMessage ?? form.measurementWarning,
      }),
    });
    this.emit(this.state.copyWith({ escrowMethodOption }));
    this.save(deliveredBy(escrowMethodOption, changed), "shipments", "weight");
  }

  private async changeCategory(category: Category, emit: Emit<SellStepperState>): Promise<void> {
    const { productCategoryAttributes: form } = this.product;
    const isNew = category.id !== this.product.category?.id;
    // Whoever chooses the same category again keeps the answers.
    if (!isNew && form) return;
    this.lastForm = form ?? this.lastForm;
    this.save(
      this.product.copyWith({ category, productCategoryAttributes: undefined }),
      "category",
    );
    const { everywhere, inYourArea } = EscrowMethodOption;
    const escrowMethodOption = category.allowMail ? everywhere : inYourArea;
    emit(
      this.state.copyWith({
        escrowMethodOption,
        featureCategoryAds: isNew ? [] : this.state.featureCategoryAds,
        isLoadingCategory: true,
        // The details are asked anew.
        currentStep: Math.min(this.state.currentStep, 1),
      }),
    );
    try {
      const loaded = await this.repository.getProductCategoryAttributes(category.id);
      const { product } = this.state;
      // Another category was chosen meanwhile, or this one was tried again and is there.
      if (product.category?.id !== category.id || product.productCategoryAttributes) return;
      const { priceTypes } = loaded;
      const kept = priceTypes.find(({ value }) => value === product.transactionType?.value);
      const transactionType = kept ?? priceTypes[0];
      const changed = product.copyWith({
        productCategoryAttributes: loaded.mapFrom(this.lastForm),
        transactionType,
        allowBid: kept ? product.allowBid : takesOffers(transactionType),
        enabledCourierOptions: usualCouriers(loaded),
      });
      emit(
        this.state.copyWith({
          product: deliveredBy(escrowMethodOption, changed),
          isLoadingCategory: false,
        }),
      );
    } catch (error) {
      this.reportError(error);
      // The choice stays, since going on tries again.
      emit(this.state.copyWith({ isLoadingCategory: false }));
    }
  }

  private handleSteps(): void {
    const goTo = (currentStep: number) => {
      // What is changed while the listing is being sent would be lost.
      if (!this.state.isBeingSent) this.emit(this.state.copyWith({ currentStep }));
    };
    this.on(GoToPreviousStep, () => goTo(Math.max(0, this.state.currentStep - 1)));
    this.on(GoToStep, ({ step }) => {
      const { currentStep, product } = this.state;
      const canGoOn =
        this.state.isStepComplete(step - 1) && (step < 2 || !!product.productCategoryAttributes);
      if (step <= currentStep || canGoOn) goTo(step);
    });
    const goOn = async (emit: Emit<SellStepperState>) => {
      const { currentStep } = this.state;
      // Somebody who went elsewhere meanwhile stays there.
      const isStillThere = () => this.state.currentStep === currentStep;
      if (currentStep === 0) await this.coverIsSent(emit);
      const { category, productCategoryAttributes: form } = this.product;
      if (currentStep === 1 && category && !form) await this.changeCategory(category, emit);
      if (!isStillThere() || !this.state.isCurrentStepComplete) return;
      if (currentStep === 0 && !category) await this.suggestCategory(emit);
      if (isStillThere())
        emit(this.state.copyWith({ currentStep: Math.min(currentStep + 1, lastStep) }));
    };
    this.on(GoToNextStep, (_, emit) => goOn(emit), restartable);
  }

  /** The first photo also proposes the category. */
  private async coverIsSent(emit: Emit<SellStepperState>): Promise<void> {
    const isSent = ({ product }: SellStepperState) => !product.images[0]?.isUploading;
    if (isSent(this.state)) return;
    emit(this.state.copyWith({ continueButtonLoading: true }));
    await this.when(isSent);
    emit(this.state.copyWith({ continueButtonLoading: false }));
  }

  private async suggestCategory(emit: Emit<SellStepperState>): Promise<void> {
    const { title, images } = this.product;
    emit(this.state.copyWith({ continueButtonLoading: true }));
    try {
      const tokens = images.slice(0, 1).flatMap(({ token }) => token ?? []);
      const [first] = await this.repository.getCategorySuggestionsTextImage(title, tokens);
      if (first && !this.product.category) this.add(new SaveProductCategory(first));
      emit(this.state.copyWith({ continueButtonLoading: false }));
    } catch (cause) {
      // Nothing is lost: the category can be chosen by hand.
      this.reportError(cause);
      const error = asResponseException(cause);
      emit(this.state.copyWith({ continueButtonLoading: false, error }));
    }
  }

  private async loadProduct(adId: string, emit: Emit<SellStepperState>): Promise<void> {
    emit(this.state.copyWith({ isLoadingProduct: true, loadError: undefined }));
    try {
      const product = await this.repository.getEditableProduct(adId);
      const { everywhere, inYourArea, none } = EscrowMethodOption;
      emit(
        new SellStepperState().copyWith({
          initialProduct: product,
          product,
          editMode: true,
          escrowMethodOption: !offersDelivery(product)
            ? none
            : product.canMail
              ? everywhere
              : inYourArea,
        }),
      );
    } catch (error) {
      this.reportError(error);
      emit(this.state.copyWith({ loadError: asResponseException(error) }));
    }
  }

  private async submit(emit: Emit<SellStepperState>): Promise<void> {
    const { submitResponse, isCurrentStepComplete } = this.state;
    if (submitResponse.isSubmitted || !isCurrentStepComplete) return;
    emit(this.state.copyWith({ continueButtonLoading: true, refusals: {} }));
    const product = withDefaultCourier(this.product);
    try {
      const { id, isPublished, userConfirmed } = await this.publishing.send(product);
      // From here on the server has it: a draft that was found again would be a second listing.
      this.forgetDraft();
      emit(
        this.state.copyWith({
          product: product.copyWith({ id }),
          continueButtonLoading: false,
          submitResponse: new SubmitResult().copyWith({
            isSubmitted: true,
            isPublished,
            isUserConfirmed: userConfirmed,
          }),
        }),
      );
    } catch (cause) {
      this.reportError(cause);
      const error = asResponseException(cause);
      emit(
        this.state.copyWith({
          continueButtonLoading: false,
          error,
          isOutcomeUnknown: isOutcomeUnknown(error),
          refusals: error.failure.errors,
        }),
      );
    }
  }
}

const takesOffers = (type: PriceType | undefined) => type?.requireBids || type?.allowBids;

function outcomeOf({ success, file, warnStockImage, error, isPhotoBad }: ImageUploadResultDTO) {
  if (!success || !file) return { error: error ?? "something_went_wrong", isBad: isPhotoBad };
  const { token, m: url } = file;
  return { token, url, warning: warnStockImage ? "warn_stock_image" : "" };
}
