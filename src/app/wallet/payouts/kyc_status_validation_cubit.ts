import type { PaymentProfileCubit } from "@/app/payment/profile/payment_profile_cubit";
import { RequestCubit } from "@/core/containers/request_cubit";
import { KYCStatus } from "@/core/data/models/wallet_status";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

/** Where somebody who wants to be paid out is led. */
export type PayoutRoad = "withdrawal" | "documents" | "waiting";

const roads: Record<KYCStatus, PayoutRoad> = {
  [KYCStatus.validated]: "withdrawal",
  [KYCStatus.noKycDocExists]: "documents",
  [KYCStatus.notValidated]: "documents",
  [KYCStatus.pending]: "waiting",
};

export class KycStatusValidationState extends Value {
  static override readonly toldOnce: News<KycStatusValidationState> = ["road", "error"];

  readonly isKycProofLoading: boolean = false;
  readonly road?: PayoutRoad;
  readonly error?: ApiResponseException;
}

/** Nobody is paid out whose identity wasn't proven. Each attempt asks anew how that stands. */
export class KycStatusValidationCubit extends RequestCubit<KycStatusValidationState> {
  readonly getKYCStatus = this.sends(() => this.repository.getKYCStatus(), {
    during: () => this.state.copyWith({ isKycProofLoading: true }),
    done: (status) => {
      void this.profiles.refreshPaymentProfile(); // It shows how the documents stand, too.
      return this.state.copyWith({ isKycProofLoading: false, road: roads[status] });
    },
    failed: (error) => this.state.copyWith({ isKycProofLoading: false, error }),
  });

  constructor(
    private readonly profiles: Pick<PaymentProfileCubit, "refreshPaymentProfile">,
    private readonly repository: Pick<Repository, "getKYCStatus"> = locate("repository"),
  ) {
    super(new KycStatusValidationState());
  }
}
