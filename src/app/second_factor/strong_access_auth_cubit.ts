import { RequestCubit } from "@/core/containers/request_cubit";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import {
  type ApiResponseException,
  UnauthorizedFailure,
} from "@/packages/zarnel_api/api_exception";
import { smsAppHash, stopWaitingForSms } from "@/platform/sms_code";
import { codeLength, nextSmsCode } from "./next_sms_code";
import type { SaaResult } from "./saa_result";

export class StrongAccessAuthState extends Value {
  static override readonly toldOnce: News<StrongAccessAuthState> = ["saaResult"];

  readonly isLoading: boolean = false;
  /** A new code was sent because the person asked for one. */
  readonly resendEmailCode: boolean = false;
  readonly smsCode: string = "";
  readonly saaResult?: SaaResult;
  readonly error?: ApiResponseException;

  constructor(readonly actionChecksum: string) {
    super();
  }

  /** Whoever has to sign in first comes back to the same code: nothing is wrong with that. */
  get isSignedOut(): boolean {
    return this.error instanceof UnauthorizedFailure;
  }

  get smsCodeValidationError(): string | undefined {
    return this.isSignedOut ? undefined : this.error?.failure.getError;
  }

  get canSubmit(): boolean {
    return this.smsCode.length === codeLength && !this.isLoading;
  }
}

/** Gets the token for one action in exchange for a code that is sent to the person's phone. */
export class StrongAccessAuthCubit extends RequestCubit<StrongAccessAuthState> {
  readonly startStrongAccessAuthentcation = this.sends(
    (_: { resendEmailCode: boolean }) => (this.state.isLoading ? undefined : this.sendCode()),
    {
      during: () => this.state.copyWith({ isLoading: true, error: undefined }),
      done: (_, { resendEmailCode }) => {
        void this.retrieveSMS();
        return this.state.copyWith({ isLoading: false, resendEmailCode });
      },
      failed: (error) =>
        this.state.copyWith({
          isLoading: false,
          // The code that was sent a moment ago is still good.
          error: error.failure.statusCode === 429 ? undefined : error,
        }),
    },
  );

  readonly authenticateAction = this.sends(
    () => {
      const { isLoading, actionChecksum, smsCode } = this.state;
      return isLoading ? undefined : this.repository.saaAuthorize(actionChecksum, smsCode);
    },
    {
      during: () => this.state.copyWith({ isLoading: true, error: undefined }),
      done: (saa) => this.state.copyWith({ isLoading: false, saaResult: { saa } }),
      failed: (error) => this.state.copyWith({ isLoading: false, error }),
    },
  );

  constructor(
    actionChecksum: string,
    private readonly repository: Pick<Repository, "startSAA" | "saaAuthorize"> = locate(
      "repository",
    ),
  ) {
    super(new StrongAccessAuthState(actionChecksum));
    void this.startStrongAccessAuthentcation({ resendEmailCode: false });
  }

  updateSMSVerificationCode(smsCode: string): void {
    this.emit(this.state.copyWith({ smsCode, error: undefined, resendEmailCode: false }));
  }

  override close(): void {
    super.close();
    stopWaitingForSms();
  }

  private async sendCode(): Promise<unknown> {
    return this.repository.startSAA(await smsAppHash());
  }

  private async retrieveSMS(): Promise<void> {
    const code = await nextSmsCode();
    if (code) this.updateSMSVerificationCode(code);
  }
}
