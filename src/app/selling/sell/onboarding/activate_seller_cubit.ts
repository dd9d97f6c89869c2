import { nextSmsCode } from "@/app/second_factor/next_sms_code";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Cubit } from "@/packages/bloc/cubit";
import { Value } from "@/packages/equality/value";
import type { CountryCode } from "@/packages/phone_number/countries";
import { isValid } from "@/packages/phone_number/numbering_plans";
import { PhoneNumber } from "@/packages/phone_number/phone_number";
import { failureOf } from "@/packages/zarnel_api/api_exception";
import type { ApiFailure } from "@/packages/zarnel_api/api_failure";
import { smsAppHash, stopWaitingForSms } from "@/platform/sms_code";

/** How far somebody is who wants to sell. */
export type SellerOnboardingStatus =
  "initial" | "phoneRequired" | "phoneSubmitted" | "codeSubmitted" | "onBoardingIsCompleted";

export class ActivateSellerState extends Value {
  readonly requestInProgress: boolean = false;
  /** The code of the SMS, as far as it is known. */
  readonly code?: string;
  readonly error?: ApiFailure;

  constructor(
    readonly status: SellerOnboardingStatus,
    readonly phone: PhoneNumber,
  ) {
    super();
  }

  get canSubmitPhone(): boolean {
    return this.status !== "phoneSubmitted" && isValid(this.phone);
  }

  get phoneError(): string | undefined {
    return this.error?.getValidationError("phone");
  }
}

type Activation = Pick<
  Repository,
  "getSMSVerificationCode" | "checkSMSVerificationCode" | "setUserStatusToSeller"
>;

/** Makes the signed-in person a seller, who may have to confirm a phone first. */
export class ActivateSellerCubit extends Cubit<ActivateSellerState> {
  constructor(
    {
      inPhoneVerification = false,
      phoneCode = "GR",
    }: { inPhoneVerification?: boolean; phoneCode?: CountryCode } = {},
    private readonly repository: Activation = locate("repository"),
  ) {
    const status = inPhoneVerification ? "phoneRequired" : "initial";
    super(new ActivateSellerState(status, new PhoneNumber(phoneCode, "")));
  }

  updatePhone(phone: PhoneNumber): void {
    this.emit(this.state.copyWith({ phone, error: undefined }));
  }

  updateSMSCode(code: string): void {
    this.emit(this.state.copyWith({ code, error: undefined }));
  }

  goToPhoneNumberInput(): void {
    this.emit(this.state.copyWith({ status: "phoneRequired", code: undefined, error: undefined }));
  }

  submitPhone(): Promise<void> {
    const { isoCode, nationalNumber } = this.state.phone;
    const waitForCode = () => {
      this.emit(this.state.copyWith({ status: "phoneSubmitted", code: undefined }));
      void this.retrieveSMS();
    };
    this.emit(this.state.copyWith({ error: undefined }));
    return this.attempt(
      async () => {
        await this.repository.getSMSVerificationCode(await appHash(), isoCode, nationalNumber);
        waitForCode();
      },
      // Too many codes were asked for: one that came before still holds.
      (failure) => (failure.statusCode === 429 ? waitForCode() : this.fail(failure)),
    );
  }

  submitVerificationCode(): Promise<void> {
    const { phone, code = "" } = this.state;
    return this.attempt(
      async () => {
        const { isoCode, nationalNumber } = phone;
        await this.repository.checkSMSVerificationCode(isoCode, nationalNumber, code);
        this.emit(this.state.copyWith({ status: "codeSubmitted", error: undefined }));
        await this.activate();
      },
      (failure) =>
        this.fail(failure, failure.code === "sms_code_expired" ? "phoneRequired" : undefined),
    );
  }

  activateSeller(): Promise<void> {
    this.emit(this.state.copyWith({ status: "initial", error: undefined }));
    return this.attempt(
      () => this.activate(),
      (failure) => this.fail(failure),
    );
  }

  override close(): void {
    stopWaitingForSms();
    super.close();
  }

  /** Runs one request at a time. Whatever comes of it, the next one can follow. */
  private async attempt(
    request: () => Promise<void>,
    onFailure: (failure: ApiFailure) => void,
  ): Promise<void> {
    if (this.state.requestInProgress) return;
    this.emit(this.state.copyWith({ requestInProgress: true }));
    try {
      await request();
    } catch (error) {
      this.reportError(error);
      const failure = failureOf(error);
      if (failure.code === "phone_is_verified") await this.activate();
      else onFailure(failure);
    } finally {
      this.emit(this.state.copyWith({ requestInProgress: false }));
    }
  }

  private async activate(): Promise<void> {
    try {
      await this.repository.setUserStatusToSeller();
      this.emit(this.state.copyWith({ status: "onBoardingIsCompleted", error: undefined }));
    } catch (error) {
      this.reportError(error);
      const failure = failureOf(error);
      if (failure.code === "phone_not_verified") this.goToPhoneNumberInput();
      else this.fail(failure, "initial");
    }
  }

  private fail(error: ApiFailure, status = this.state.status): void {
    this.emit(this.state.copyWith({ error, status }));
  }

  private async retrieveSMS(): Promise<void> {
    const code = await nextSmsCode();
    if (code) this.updateSMSCode(code);
  }
}

/** Without the app's hash the code has to be typed. */
const appHash = () => smsAppHash().catch(() => undefined);
