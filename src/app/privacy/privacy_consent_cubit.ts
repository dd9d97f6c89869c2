import { Analytics } from "@/core/analytics/analytics";
import { RequestCubit } from "@/core/containers/request_cubit";
import { PrivacyConsent } from "@/core/data/models/privacy_consent";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class PrivacyConsentState extends Value {
  static override readonly toldOnce: News<PrivacyConsentState> = ["isSubmitted", "error"];

  readonly privacyConsentData: PrivacyConsent = PrivacyConsent.initial;
  readonly isLoading: boolean = false;
  readonly isSubmitted?: boolean;
  readonly error?: ApiResponseException;
}

/** A choice about the user's data, kept on the device and handed to the measurement services. */
export class PrivacyConsentMinimalCubit extends RequestCubit<PrivacyConsentState> {
  readonly submitUserConsent = this.sends(() => this.store(this.state.privacyConsentData), {
    during: () => this.state.copyWith({ isLoading: true }),
    done: () => this.state.copyWith({ isSubmitted: true, isLoading: false }),
    failed: (error) => this.state.copyWith({ isLoading: false, error }),
  });

  constructor(protected readonly users = locate("userRepository")) {
    super(new PrivacyConsentState());
  }

  consentToAll = () => this.choose(PrivacyConsent.full);

  denyAll = () => this.choose(PrivacyConsent.initial);

  private choose(privacyConsentData: PrivacyConsent): Promise<void> {
    this.emit(this.state.copyWith({ privacyConsentData }));
    return this.submitUserConsent();
  }

  private async store(consent: PrivacyConsent): Promise<void> {
    await this.users.setUserPrivacyConsent(consent);
    await Analytics.setUserConsent(consent);
  }
}

/** The same choice, purpose by purpose. */
export class PrivacyConsentCubit extends PrivacyConsentMinimalCubit {
  constructor(users = locate("userRepository")) {
    super(users);
    void this.getUsersConsent();
  }

  updatePerforancePrivacy = () => this.flip("performance");
  updatePreferencePrivacy = () => this.flip("preference");
  updateTargetingPrivacy = () => this.flip("targeting");

  private flip(purpose: "performance" | "preference" | "targeting"): void {
    const { privacyConsentData: consent } = this.state;
    const privacyConsentData = consent.copyWith({ [purpose]: !consent[purpose] });
    this.emit(this.state.copyWith({ privacyConsentData }));
  }

  private async getUsersConsent(): Promise<void> {
    const privacyConsentData = await this.users.getUserPrivacyConsent();
    if (privacyConsentData) this.emit(this.state.copyWith({ privacyConsentData }));
  }
}
