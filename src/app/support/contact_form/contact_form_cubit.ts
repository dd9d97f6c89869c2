import { RequestCubit } from "@/core/containers/request_cubit";
import type { Asset } from "@/core/data/media/asset";
import { TokenImageDTO } from "@/core/data/media/token_image_dto";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { PhoneNumber } from "@/packages/phone_number/phone_number";

/** What is known of the person who writes. */
export interface ContactFormNavigationData {
  readonly email?: string;
  readonly phone?: PhoneNumber;
  readonly name?: string;
}

export class ContactFormState extends Value {
  static override readonly toldOnce: News<ContactFormState> = [
    "errorMessage",
    "submissionErrorMessage",
  ];

  readonly name: string;
  readonly email: string;
  readonly phone?: PhoneNumber;
  readonly feedbackText: string = "";
  readonly isSubmitting: boolean = false;
  readonly capchaToken?: string;
  readonly errorMessage?: string;
  /** What the server has to say about a message that it took. */
  readonly submissionErrorMessage?: string;
  readonly success: boolean = false;
  readonly images: readonly TokenImageDTO[] = [];

  constructor({ name = "", email = "", phone }: ContactFormNavigationData) {
    super();
    this.name = name;
    this.email = email;
    this.phone = phone;
  }

  get imagesPresent(): boolean {
    return this.images.length > 0;
  }

  get canSubmit(): boolean {
    return this.name !== "" && this.email !== "" && this.feedbackText !== "";
  }
}

export class ContactFormCubit extends RequestCubit<ContactFormState> {
  readonly hasKnownEmail: boolean;

  readonly onSubmit = this.sends(() => this.postFeedback(), {
    during: () => this.state.copyWith({ isSubmitting: true }),
    done: ({ success, message }) =>
      this.state.copyWith({
        isSubmitting: false,
        success,
        submissionErrorMessage: success ? message : undefined,
        errorMessage: success ? undefined : message || "something_went_wrong",
      }),
    failed: ({ message }) =>
      this.state.copyWith({ isSubmitting: false, success: false, errorMessage: message }),
  });

  constructor(
    known: ContactFormNavigationData,
    private readonly repository: Pick<Repository, "postFeedback"> = locate("repository"),
  ) {
    super(new ContactFormState(known));
    this.hasKnownEmail = Boolean(known.email);
  }

  override close(): void {
    super.close();
    if (this.state.success) for (const { image } of this.state.images) void image.delete();
  }

  readonly onNameChanged = (name: string) => this.emit(this.state.copyWith({ name }));
  readonly onEmailChanged = (email: string) => this.emit(this.state.copyWith({ email }));
  readonly onPhoneChanged = (phone: PhoneNumber) => this.emit(this.state.copyWith({ phone }));
  readonly onFeedbackTextChanged = (feedbackText: string) =>
    this.emit(this.state.copyWith({ feedbackText }));

  onImagesAdd(picked: readonly Asset[]): void {
    const images = [...this.state.images, ...picked.map(TokenImageDTO.fromAlbum)];
    this.emit(this.state.copyWith({ images }));
  }

  onImageRemove(index: number): void {
    this.emit(
      this.state.copyWith({ images: this.state.images.filter((_, each) => each !== index) }),
    );
  }

  /** A visitor's message goes out with the proof that no machine wrote it. */
  onCapchaTokenChanged(capchaToken: string): void {
    this.emit(this.state.copyWith({ capchaToken }));
    void this.onSubmit();
  }

  private postFeedback() {
    const { capchaToken, feedbackText, images, name, phone } = this.state;
    const email = this.state.email.trim();
    const pictures = images.map(({ image }) => image);
    const number = phone?.nationalNumber;
    return this.repository.postFeedback(capchaToken, email, feedbackText, pictures, name, number);
  }
}
