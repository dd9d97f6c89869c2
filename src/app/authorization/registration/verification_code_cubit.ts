import { locate } from "@/core/locator";
import { Cubit } from "@/packages/bloc/cubit";
import { Value } from "@/packages/equality/value";
import { failureOf } from "@/packages/zarnel_api/api_exception";
import { ApiFailure } from "@/packages/zarnel_api/api_failure";

export class VerificationCodeState extends Value {
  readonly code?: string;
  readonly isSubmitting: boolean = false;
  readonly isSubmitted: boolean = false;
  readonly codeResent: boolean = false;
  readonly error?: ApiFailure;

  constructor(readonly token: string) {
    super();
  }
}

type Changes = Partial<Omit<VerificationCodeState, "token" | "equals" | "copyWith">>;

const codeLength = 6;

/** The only error that isn't the server's, or the way's to it. */
export const incompleteCode = ApiFailure.fromMessage("verification_code_6_digits").copyWith({
  errors: { confirmation_code: "verification_code_6_digits" },
});

/** Checks the code that was sent to a new e-mail address. */
export class VerificationCodeCubit extends Cubit<VerificationCodeState> {
  private isResending = false;

  constructor(
    token: string,
    private readonly repository = locate("repository"),
  ) {
    super(new VerificationCodeState(token));
  }

  updateCode(code: string): void {
    this.change({ code });
  }

  async submitVerificationCode(): Promise<void> {
    const { token, code = "", isSubmitting, isSubmitted } = this.state;
    if (isSubmitting || isSubmitted) return;
    if (code.length < codeLength) return this.change({ error: incompleteCode });
    this.change({ isSubmitting: true });
    try {
      await this.repository.submitVerificationCode(token, code);
      // The accepted code goes on, whatever was typed meanwhile.
      this.change({ code, isSubmitted: true, isSubmitting: false });
    } catch (error) {
      this.fail(error, { isSubmitting: false });
    }
  }

  async resendVerificationCode(): Promise<void> {
    if (this.isResending) return;
    this.isResending = true;
    this.change({}); // the same outcome as last time is told again
    try {
      await this.repository.resendConfirmationCode(this.state.token);
      this.change({ codeResent: true });
    } catch (error) {
      this.fail(error);
    } finally {
      this.isResending = false;
    }
  }

  /** Every change also ends what was told before: the error and the news of a new code. */
  private change(changes: Changes): void {
    this.emit(this.state.copyWith({ codeResent: false, error: undefined, ...changes }));
  }

  private fail(error: unknown, changes: Changes = {}): void {
    this.reportError(error);
    this.change({ ...changes, error: failureOf(error) });
  }
}
