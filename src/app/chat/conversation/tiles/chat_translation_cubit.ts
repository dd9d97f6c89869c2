import type { TranslationStatus } from "@/app/common/translation_status";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { Message } from "@/core/data/models/message";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class ChatTranslationState extends Value {
  static override readonly toldOnce: News<ChatTranslationState> = ["error"];

  readonly translateStatus: TranslationStatus;
  readonly isLoading: boolean = false;
  readonly error?: ApiResponseException;

  constructor(
    readonly usersMessage: Message,
    /** The reader's language. */
    readonly locale: string,
  ) {
    super();
    this.translateStatus = usersMessage.areLocaleTranslateAvailable(locale)
      ? "translatedText"
      : "originalText";
  }

  get usersText(): string {
    const { usersMessage, locale, translateStatus } = this;
    return usersMessage.wordsIn(translateStatus === "translatedText" ? locale : undefined);
  }
}

export class ChatTranslationCubit extends RequestCubit<ChatTranslationState> {
  private readonly fetchTranslation = this.sends(
    () =>
      this.repository.getMessageTranslation(this.conversationId, this.state.usersMessage.id ?? ""),
    {
      during: () => this.state.copyWith({ isLoading: true }),
      done: (usersMessage) =>
        this.state.copyWith({
          isLoading: false,
          translateStatus: "translatedText" as const,
          usersMessage,
        }),
      failed: (error) => this.state.copyWith({ isLoading: false, error }),
    },
  );

  constructor(
    private readonly conversationId: string,
    locale: string,
    message: Message,
    private readonly repository: Pick<Repository, "getMessageTranslation"> = locate("repository"),
  ) {
    super(new ChatTranslationState(message, locale));
  }

  async translateMessage(): Promise<void> {
    const { usersMessage, locale } = this.state;
    if (!usersMessage.areLocaleTranslateAvailable(locale)) await this.fetchTranslation();
    else this.emit(this.state.copyWith({ translateStatus: "translatedText" as const }));
  }

  clearTranslation(): void {
    this.emit(this.state.copyWith({ translateStatus: "originalText" as const }));
  }
}
