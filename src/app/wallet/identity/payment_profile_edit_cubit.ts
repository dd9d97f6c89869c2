import { type Identity, isWhole } from "@/app/payment/profile/identity";
import {
  type PaymentProfileCubit,
  PaymentProfileSuccess,
} from "@/app/payment/profile/payment_profile_cubit";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { PaymentProfile } from "@/core/data/models/payment_profile";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { same } from "@/packages/equality/same";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

const fields = [
  "firstName",
  "lastName",
  "birthday",
  "nationality",
  "countryOfResidence",
] as const satisfies (keyof Identity)[];

export class PaymentProfileEditState extends Value {
  static override readonly toldOnce: News<PaymentProfileEditState> = ["isUpdated", "error"];

  readonly isSubmitting: boolean = false;
  readonly isUpdated?: boolean;
  readonly error?: ApiResponseException;

  constructor(
    /** The profile as the server has it. */
    readonly paymentProfile: PaymentProfile,
    readonly edits: Partial<Identity> = {},
  ) {
    super();
  }

  get editablePaymentProfile(): PaymentProfile {
    return this.paymentProfile.copyWith(this.edits);
  }

  get canSubmit(): boolean {
    return fields.some((field) => this.isEdited(field)) && isWhole(this.editablePaymentProfile);
  }

  /** Documents prove a name, a birthday and a nationality: with others they have to be shown again. */
  get shouldAskForConfirmation(): boolean {
    const isValidated = this.paymentProfile.kycStatus?.isValidated === true;
    return (
      isValidated && fields.some((field) => field !== "countryOfResidence" && this.isEdited(field))
    );
  }

  private isEdited(field: keyof Identity): boolean {
    return field in this.edits && !same(this.edits[field], this.paymentProfile[field]);
  }
}

/** What isn't edited here follows from wherever else it is changed. */
export class PaymentProfileEditCubit extends RequestCubit<PaymentProfileEditState> {
  private readonly send = this.sends(
    (edits: Partial<Identity>) =>
      this.repository.completePaymentProfile(this.state.paymentProfile.copyWith(edits)),
    {
      during: () => this.state.copyWith({ isSubmitting: true }),
      done: (profile, sent) => {
        this.profiles.updatePaymentProfile(profile);
        const { edits } = this.state;
        // What was typed meanwhile stays.
        const later = edits === sent ? {} : edits;
        return new PaymentProfileEditState(profile, later).copyWith({ isUpdated: true });
      },
      failed: (error) => this.state.copyWith({ isSubmitting: false, error }),
    },
  );

  constructor(
    profile: PaymentProfile,
    private readonly profiles: PaymentProfileCubit,
    private readonly repository: Pick<Repository, "completePaymentProfile"> = locate("repository"),
  ) {
    super(new PaymentProfileEditState(profile));
    this.follow(profiles.stream, (now) => {
      if (!(now instanceof PaymentProfileSuccess)) return;
      this.emit(this.state.copyWith({ paymentProfile: now.paymentProfile }));
    });
  }

  updateProfile(changes: Partial<Identity>): void {
    const edits = { ...this.state.edits, ...changes };
    this.emit(this.state.copyWith({ edits }));
  }

  submitProfileUpdate(): Promise<void> {
    return this.send(this.state.edits);
  }
}
