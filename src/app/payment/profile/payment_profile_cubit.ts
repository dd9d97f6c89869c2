import { RequestCubit } from "@/core/containers/request_cubit";
import type { PaymentProfile } from "@/core/data/models/payment_profile";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import { ResourceNotFoundFailure } from "@/packages/zarnel_api/api_exception";

export abstract class PaymentProfileState extends Value {}
export class PaymentProfileInitial extends PaymentProfileState {}
export class PaymentProfileLoading extends PaymentProfileState {}
export class PaymentProfileSuccess extends PaymentProfileState {
  constructor(readonly paymentProfile: PaymentProfile) {
    super();
  }
}
/** The user has no profile yet and may create one. */
export class PaymentProfileNotFoundFailure extends PaymentProfileState {}
export class PaymentProfileFailure extends PaymentProfileState {
  constructor(readonly error: string) {
    super();
  }
}

export class PaymentProfileCubit extends RequestCubit<PaymentProfileState> {
  readonly fetchPaymentProfile = this.loads(() => this.repository.paymentProfile(), {
    during: () => new PaymentProfileLoading(),
    done: (profile) => new PaymentProfileSuccess(profile),
    failed: (error) =>
      error instanceof ResourceNotFoundFailure
        ? new PaymentProfileNotFoundFailure()
        : new PaymentProfileFailure(error.message),
  });

  /** What is known stays in sight meanwhile, and when the request fails. */
  readonly refreshPaymentProfile = this.loads(() => this.repository.paymentProfile(), {
    done: (profile) => new PaymentProfileSuccess(profile),
    failed: () => this.state,
  });

  constructor(
    private readonly repository: Pick<Repository, "paymentProfile"> = locate("repository"),
  ) {
    super(new PaymentProfileInitial());
    void this.fetchPaymentProfile();
  }

  /** Shows the profile as the server answered, without asking again. */
  updatePaymentProfile(paymentProfile: PaymentProfile): void {
    this.emit(new PaymentProfileSuccess(paymentProfile));
  }
}
