/*
 * Holds a listing's description and switches it between the original text and a translation
 * fetched on demand. The fetched translation and the choice of which text to show are separate
 * fields of the state, so hiding the translation doesn't lose it. Views read shownDescription,
 * which combines the two.
 */
import type { TranslationStatus } from "@/app/common/translation_status";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { Translation } from "@/core/data/models/translation";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class TranslationState extends Value {
  static override readonly toldOnce: News<TranslationState> = ["error"];

  readonly translatedDescription?: Translation;
  readonly isLoading: boolean = false;
  readonly translationStatus: TranslationStatus = "originalText";
  readonly error?: ApiResponseException;

  constructor(readonly description: string) {
    super();
  }

  get shownDescription(): string {
    const isTranslated = this.translationStatus === "translatedText";
    // With || an empty translated text also falls back on the description, which ?? would let
    // through.
    return (isTranslated && this.translatedDescription?.text) || this.description;
  }
}

/** The description is shown as it was written or in the user's language. */
export class TranslationCubit extends RequestCubit<TranslationState> {
  /**
   * The arrow functions read the repository and the product's id only when a request runs, by
   * which time the constructor has set both.
   */
  private readonly fetchTranslation = this.sends(
    () => this.repository.getProductTranslation(this.productId),
    {
      during: () => this.state.copyWith({ isLoading: true }),
      // Only the first translation counts. An empty list makes first undefined, so the status
      // stays "originalText" and no translation is stored.
      done: ([first]) =>
        this.state.copyWith({
          isLoading: false,
          translatedDescription: first?.translation,
          translationStatus: first ? "translatedText" : "originalText",
        }),
      failed: (error) => this.state.copyWith({ isLoading: false, error }),
    },
  );

  constructor(
    private readonly productId: string,
    description: string,
    private readonly repository: Pick<Repository, "getProductTranslation"> = locate("repository"),
  ) {
    super(new TranslationState(description));
  }

  async translateDescription(): Promise<void> {
    // Only a stored translation spares the request. After a failure or an empty answer there is
    // none, so the next call asks again.
    if (!this.state.translatedDescription) await this.fetchTranslation();
    else this.emit(this.state.copyWith({ translationStatus: "translatedText" }));
  }

  clearTranslation(): void {
    this.emit(this.state.copyWith({ translationStatus: "originalText" }));
  }
}
