import { RequestCubit } from "@/core/containers/request_cubit";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import { ApiFailure } from "@/packages/zarnel_api/api_failure";

export class VerificationCodeState extends Value {
  static override readonly toldOnce: News<VerificationCodeState> = ["codeResent"];

  readonly code?: string;
  readonly isSubmitting: boolean = false;
  readonly isSubmitted: boolean = false;
  readonly codeResent?: boolean;
  readonly error?: ApiFailure;

  constructor(readonly token: string) {
    super();
  }
}

const codeLength = 6;

/** This is the only error that isn't the server's, or the way's to it. */
export const incompleteCode = ApiFailure.fromMessage("verification_code_6_digits").copyWith({
  errors: { confirmation_code: "verification_code_6_digits" },
});

export class VerificationCodeCubit extends RequestCubit<VerificationCodeState> {
  readonly resendVerificationCode = this.sends(
    () => this.repository.resendConfirmationCode(this.state.token),
    {
      during: () => this.state.copyWith({ error: undefined }),
      done: () => this.state.copyWith({ codeResent: true }),
      failed: ({ failure }) => this.state.copyWith({ error: failure }),
    },
  );

  private readonly submit = this.sends(
    (code: string) => this.repository.submitVerificationCode(this.state.token, code),
    {
      during: () => this.state.copyWith({ isSubmitting: true, error: undefined }),
      // The code that was accepted goes on, whatever was typed meanwhile.
      done: (_, code) => this.state.copyWith({ code, isSubmitted: true, isSubmitting: false }),
      failed: ({ failure }) => this.state.copyWith({ isSubmitting: false, error: failure }),
    },
  );

  constructor(
    token: string,
    private readonly repository = locate("repository"),
  ) {
    super(new VerificationCodeState(token));
  }

  updateCode(code: string): void {
    this.emit(this.state.copyWith({ code, error: undefined }));
  }

  async submitVerificationCode(): Promise<void> {
    const { code = "", isSubmitting, isSubmitted } = this.state;
    if (isSubmitting || isSubmitted) return;
    if (code.length < codeLength) this.emit(this.state.copyWith({ error: incompleteCode }));
    else await this.submit(code);
  }
}
