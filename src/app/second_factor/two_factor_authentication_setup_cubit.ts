import { siteCountry } from "@/app/environment/site_country";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import { PhoneNumber } from "@/packages/phone_number/phone_number";
import { ApiFailure } from "@/packages/zarnel_api/api_failure";
import { smsAppHash, stopWaitingForSms } from "@/platform/sms_code";
import { codeLength, nextSmsCode } from "./next_sms_code";
import type { SaaResult } from "./saa_result";

export type TwoFactorAuthSteps =
  "onboardingPage" | "pendingEmailVerification" | "inputPhoneNumber" | "pendingPhoneVerification";

export class TwoFactorAuthenticationSetupState extends Value {
  static override readonly toldOnce: News<TwoFactorAuthenticationSetupState> = [
    "setupIsCompleted",
    "saaResult",
  ];

  readonly currentFlowStep: TwoFactorAuthSteps;
  readonly isLoading: boolean = false;
  readonly setupIsCompleted?: boolean;
  /** The person asked for another code by e-mail. */
  readonly resendEmailCode: boolean = false;
  readonly saaResult?: SaaResult;
  readonly emailVerificationCode: string = "";
  readonly smsVerificationCode: string = "";
  readonly phoneNumber: PhoneNumber = new PhoneNumber(siteCountry(), "");
  readonly error?: ApiFailure;

  /** Whoever comes for the set-up itself needs no introduction to it. */
  constructor(readonly actionChecksum?: string) {
    super();
    this.currentFlowStep = actionChecksum ? "onboardingPage" : "pendingEmailVerification";
  }

  get setupAlreadyDone(): boolean {
    return this.error?.code === "409";
  }

  get emailCodeValidationError(): string | undefined {
    const fieldError = this.error?.getValidationError("email_confirmation_code");
    return fieldError ?? (this.resendEmailCode ? this.error?.getError : undefined);
  }

  get smsCodeValidationError(): string | undefined {
    return this.error?.getError;
  }

  get phoneValidationError(): string | undefined {
    const { error } = this;
    const isAboutPhone = error?.statusCode === 422 && error.getValidationError("phone");
    return isAboutPhone ? error.getError : undefined;
  }

  /** No field tells of this error. */
  get isUnexpectedError(): boolean {
    return (
      this.error !== undefined &&
      !this.setupAlreadyDone &&
      this.error.code !== "wrong_sms_code" &&
      this.emailCodeValidationError === undefined &&
      this.phoneValidationError === undefined
    );
  }

  /** After any other failure the same code may be sent again. */
  private get isCodeRefused(): boolean {
    const { code, errors = {} } = this.error ?? {};
    return code === "wrong_sms_code" || Object.keys(errors).length > 0;
  }

  get canSubmit(): boolean {
    const isFull = (code: string) => !this.isCodeRefused && code.length === codeLength;
    const isComplete: Record<TwoFactorAuthSteps, boolean> = {
      onboardingPage: true,
      pendingEmailVerification: isFull(this.emailVerificationCode),
      inputPhoneNumber: this.phoneValidationError === undefined,
      pendingPhoneVerification: isFull(this.smsVerificationCode),
    };
    return !this.isLoading && isComplete[this.currentFlowStep];
  }
}

interface Sending {
  /** Set when the person asked for another code. */
  resendEmailCode: boolean;
}

/**
 * Ties an account to an e-mail address and a phone, each proved by a code. Where an action asked for it,
 * that brings the token for the action as well.
 */
export class TwoFactorAuthenticationSetupCubit extends RequestCubit<TwoFactorAuthenticationSetupState> {
  /** The newest request counts: a code may be asked for again while one is on its way. */
  readonly sendEmailVerificationCode = this.loads(
    (_: Sending) => this.repository.sendEmailVerificationCode(),
    {
      during: ({ resendEmailCode }) =>
        this.state.copyWith({ isLoading: true, error: undefined, resendEmailCode }),
      done: () => this.state.copyWith({ isLoading: false }),
      failed: ({ failure }, { resendEmailCode }) => {
        // At first, the code that was sent a moment ago is still good.
        const error = failure.statusCode === 429 && !resendEmailCode ? undefined : failure;
        return this.state.copyWith({ isLoading: false, error });
      },
    },
  );

  readonly verifyEmail = this.sends(
    () => this.ifFree(() => this.repository.verifyEmail(this.state.emailVerificationCode)),
    {
      during: () => this.loading,
      done: () =>
        this.state.copyWith({
          isLoading: false,
          resendEmailCode: false,
          currentFlowStep: "inputPhoneNumber",
        }),
      failed: ({ failure }) => this.state.copyWith({ isLoading: false, error: failure }),
    },
  );

  readonly sendSMSCode = this.sends(
    () =>
      this.ifFree(async () => {
        const { isoCode, nationalNumber } = this.state.phoneNumber;
        return this.repository.sendSMSCode(await smsAppHash(), isoCode, nationalNumber);
      }),
    {
      during: () => this.loading,
      done: () => {
        void this.retrieveSMS();
        return this.codeSent.copyWith({ smsVerificationCode: "" });
      },
      // After too many requests, the code that came last is still good.
      failed: ({ failure }) =>
        failure.statusCode === 429
          ? this.codeSent
          : this.state.copyWith({ isLoading: false, error: failure }),
    },
  );

  readonly verifyPhone = this.sends(
    () =>
      this.ifFree(() => {
        const { actionChecksum, emailVerificationCode, phoneNumber, smsVerificationCode } =
          this.state;
        const { isoCode, nationalNumber } = phoneNumber;
        return this.repository.verifyPhone(
          actionChecksum,
          emailVerificationCode,
          isoCode,
          nationalNumber,
          smsVerificationCode,
        );
      }),
    {
      during: () => this.loading,
      done: (saa) =>
        this.state.copyWith({ isLoading: false, setupIsCompleted: true, saaResult: { saa } }),
      failed: ({ failure }) => {
        if (failure.getValidationError("email_confirmation_code")) {
          return this.state.copyWith({
            isLoading: false,
            currentFlowStep: "pendingEmailVerification",
            emailVerificationCode: "",
            // The message is about the code that is gone, not about the empty field.
            error: ApiFailure.fromMessage(failure.getError),
          });
        }
        const isExpired = failure.code === "sms_code_expired";
        const currentFlowStep = isExpired ? "inputPhoneNumber" : this.state.currentFlowStep;
        return this.state.copyWith({ isLoading: false, error: failure, currentFlowStep });
      },
    },
  );

  constructor(
    actionChecksum?: string,
    private readonly repository: Pick<
      Repository,
      "sendEmailVerificationCode" | "verifyEmail" | "sendSMSCode" | "verifyPhone"
    > = locate("repository"),
  ) {
    super(new TwoFactorAuthenticationSetupState(actionChecksum));
  }

  goToNextStep(): void {
    const { currentFlowStep, canSubmit } = this.state;
    const next: Record<TwoFactorAuthSteps, () => unknown> = {
      onboardingPage: () => this.goTo("pendingEmailVerification"),
      pendingEmailVerification: this.verifyEmail,
      inputPhoneNumber: this.sendSMSCode,
      pendingPhoneVerification: this.verifyPhone,
    };
    if (canSubmit) next[currentFlowStep]();
  }

  goToPhoneInputStep(): void {
    this.goTo("inputPhoneNumber");
  }

  updateEmailVerificationCode(emailVerificationCode: string): void {
    const changes = { emailVerificationCode, error: undefined, resendEmailCode: false };
    this.emit(this.state.copyWith(changes));
  }

  updatePhoneNumber(phoneNumber: PhoneNumber): void {
    this.emit(this.state.copyWith({ phoneNumber, error: undefined }));
  }

  updateSMSVerificationCode(smsVerificationCode: string): void {
    this.emit(this.state.copyWith({ smsVerificationCode, error: undefined }));
  }

  override close(): void {
    super.close();
    stopWaitingForSms();
  }

  private goTo(currentFlowStep: TwoFactorAuthSteps): void {
    this.emit(this.state.copyWith({ currentFlowStep }));
  }

  private get loading(): TwoFactorAuthenticationSetupState {
    return this.state.copyWith({ isLoading: true, error: undefined });
  }

  private get codeSent(): TwoFactorAuthenticationSetupState {
    return this.state.copyWith({ isLoading: false, currentFlowStep: "pendingPhoneVerification" });
  }

  /** One request runs at a time, whatever it is. */
  private ifFree<Answer>(request: () => Promise<Answer>): Promise<Answer> | undefined {
    return this.state.isLoading ? undefined : request();
  }

  private async retrieveSMS(): Promise<void> {
    const code = await nextSmsCode();
    if (code) this.updateSMSVerificationCode(code);
  }
}
