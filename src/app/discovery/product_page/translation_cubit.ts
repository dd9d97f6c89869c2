/*
 * Switches a listing's description between the original and a translation. The translation is
 * fetched on first request and then kept in the state, so going back and forth later changes only
 * the status. The view reads the text to show from the state, which falls back to the original.
 */
import type { TranslationStatus } from "@/app/common/translation_status";
import type { Translation } from "@/core/data/models/translation";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { Cubit } from "@/packages/bloc/cubit";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class TranslationState extends Value {
  readonly translatedDescription?: Translation;
  readonly isLoading: boolean = false;
  readonly translationStatus: TranslationStatus = "originalText";
  readonly error?: ApiResponseException;

  /** The description as its seller wrote it. */
  constructor(readonly description: string) {
    super();
  }

  get shownDescription(): string {
    const isTranslated = this.translationStatus === "translatedText";
    // An empty translation counts as none, so the original shows even under the translated status.
    return (isTranslated && this.translatedDescription?.text) || this.description;
  }
}

/** The description of a listing, as it was written or in the user's language. */
export class TranslationCubit extends Cubit<TranslationState> {
  constructor(
    private readonly productId: string,
    description: string,
    private readonly repository: Pick<Repository, "getProductTranslation"> = locate("repository"),
  ) {
    super(new TranslationState(description));
  }

  async translateDescription(): Promise<void> {
    const { translatedDescription, isLoading } = this.state;
    if (translatedDescription) this.update({ translationStatus: "translatedText" });
    // A kept translation needs no request, and a second tap during a fetch doesn't start another.
    if (translatedDescription || isLoading) return;
    this.update({ isLoading: true, error: undefined });
    try {
      const [first] = await this.repository.getProductTranslation(this.productId);
      // With an empty answer the original stays and no error is set.
      if (first) {
        this.update({
          translatedDescription: first.translation,
          translationStatus: "translatedText",
        });
      }
    } catch (error) {
      reportFailure(this, error);
      this.update({ error });
    } finally {
      // Runs after success and failure alike; left true, the flag would block later attempts.
      this.update({ isLoading: false });
    }
  }

  clearTranslation(): void {
    // The translated text is kept for the next switch.
    this.update({ translationStatus: "originalText" });
  }

  private update(changes: Partial<TranslationState>): void {
    this.emit(this.state.copyWith(changes));
  }
}
