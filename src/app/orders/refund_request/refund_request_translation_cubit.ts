import type { TranslationStatus } from "@/app/common/translation_status";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { RefundRequest } from "@/core/data/models/refund_request";
import type { Translations } from "@/core/data/models/translation";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class RefundRequestTranslationState extends Value {
  static override readonly toldOnce: News<RefundRequestTranslationState> = ["error"];

  readonly translationStatus: TranslationStatus = "originalText";
  readonly translatedMessages: readonly Translations[] = [];
  readonly isTranslating: boolean = false;
  readonly error?: ApiResponseException;

  constructor(
    readonly message?: string,
    readonly responseMessage?: string,
  ) {
    super();
  }

  get showMessage(): string | undefined {
    return this.isTranslated ? this.translationOf("message") : this.message;
  }

  get showResponseMessage(): string | undefined {
    return this.isTranslated ? this.translationOf("response_message") : this.responseMessage;
  }

  get isTranslated(): boolean {
    return this.translationStatus === "translatedText";
  }

  private translationOf(property: string): string | undefined {
    return this.translatedMessages.find((each) => each.property === property)?.translation.text;
  }
}

/** Shows what the two wrote about a refund as it stands, or in the reader's language. */
export class RefundRequestTranslationCubit extends RequestCubit<RefundRequestTranslationState> {
  private readonly fetchTranslations = this.sends(
    () => this.repository.getRefundRequestMessageTranslation(this.orderId),
    {
      during: () => this.state.copyWith({ isTranslating: true }),
      done: (translatedMessages) =>
        this.state.copyWith({
          isTranslating: false,
          translatedMessages,
          translationStatus: "translatedText",
        }),
      failed: (error) => this.state.copyWith({ isTranslating: false, error }),
    },
  );

  constructor(
    private readonly orderId: string,
    { message, responseMessage }: RefundRequest,
    private readonly repository: Pick<Repository, "getRefundRequestMessageTranslation"> = locate(
      "repository",
    ),
  ) {
    super(new RefundRequestTranslationState(message, responseMessage));
  }

  async translateRefundRequestMessage(): Promise<void> {
    if (this.state.translatedMessages.length === 0) await this.fetchTranslations();
    else this.emit(this.state.copyWith({ translationStatus: "translatedText" }));
  }

  clearTranslation(): void {
    this.emit(this.state.copyWith({ translationStatus: "originalText" }));
  }
}
