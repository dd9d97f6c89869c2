import { siteCountry } from "@/app/environment/site_country";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { Country } from "@/core/data/models/country";
import { PaymentProfile } from "@/core/data/models/payment_profile";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { hasName, type Identity, isWhole } from "./identity";

export class PaymentProfileCreationState extends Value {
  static override readonly toldOnce: News<PaymentProfileCreationState> = ["isCreated"];

  readonly isSubmitting: boolean = false;
  readonly isCreated?: boolean;
  readonly countries: readonly Country[] = [];
  readonly error?: ApiResponseException;

  constructor(
    readonly editablePaymentProfile: PaymentProfile,
    /** The name is enough to pay; whoever is to be paid tells more. */
    readonly isMinimumDetailsRequired: boolean,
  ) {
    super();
  }

  get isValid(): boolean {
    const identity = this.editablePaymentProfile;
    return this.isMinimumDetailsRequired ? hasName(identity) : isWhole(identity);
  }
}

export class PaymentProfileCreationCubit extends RequestCubit<PaymentProfileCreationState> {
  /** The server judges what looks wrong here, and says why. */
  readonly submitProfileUpdate = this.sends(
    () => {
      const { editablePaymentProfile: profile, isMinimumDetailsRequired } = this.state;
      return isMinimumDetailsRequired
        ? this.repository.createPartialPaymentProfile(profile)
        : this.repository.completePaymentProfile(profile);
    },
    {
      during: () => this.state.copyWith({ isSubmitting: true }),
      done: (editablePaymentProfile) =>
        this.state.copyWith({ isSubmitting: false, isCreated: true, editablePaymentProfile }),
      failed: (error) => this.state.copyWith({ isSubmitting: false, error }),
    },
  );

  private readonly fetchCountries = this.loads(
    () => this.repository.fetchCountries(locate("environment").locale),
    {
      done: (countries) => this.state.copyWith({ countries }),
      failed: () => this.state,
    },
  );

  constructor(
    isMinimumDetailsRequired: boolean,
    profile: PaymentProfile | undefined,
    private readonly repository: Pick<
      Repository,
      "createPartialPaymentProfile" | "completePaymentProfile" | "fetchCountries"
    > = locate("repository"),
  ) {
    const country = siteCountry();
    const { nationality, countryOfResidence } = profile ?? {};
    const editable = (profile ?? PaymentProfile.empty).copyWith({
      nationality: nationality || country,
      countryOfResidence: countryOfResidence || country,
    });
    super(new PaymentProfileCreationState(editable, isMinimumDetailsRequired));
    void this.fetchCountries();
  }

  updateProfile(changes: Partial<Identity>): void {
    const editablePaymentProfile = this.state.editablePaymentProfile.copyWith(changes);
    this.emit(this.state.copyWith({ editablePaymentProfile }));
  }
}
