import { Analytics } from "@/core/analytics/analytics";
import { PrivacyConsent } from "@/core/data/models/privacy_consent";
import { locate } from "@/core/locator";
import { Cubit } from "@/packages/bloc/cubit";
import { Value } from "@/packages/equality/value";

export class PrivacyConsentState extends Value {
  readonly privacyConsentData: PrivacyConsent = PrivacyConsent.initial;
  readonly isLoading: boolean = false;
  readonly isSubmitted: boolean = false;
  readonly error?: unknown;
}

/** A choice about the user's data, kept on the device and handed to the measurement services. */
export class PrivacyConsentMinimalCubit extends Cubit<PrivacyConsentState> {
  constructor(protected readonly users = locate("userRepository")) {
    super(new PrivacyConsentState());
  }

  consentToAll = () => this.choose(PrivacyConsent.full);

  denyAll = () => this.choose(PrivacyConsent.initial);

  protected choose(privacyConsentData: PrivacyConsent): Promise<void> {
    this.emit(this.state.copyWith({ privacyConsentData }));
    return this.submitUserConsent();
  }

  submitUserConsent = async (): Promise<void> => {
    const { isLoading, privacyConsentData: consent } = this.state;
    if (isLoading) return;
    this.emit(this.state.copyWith({ isLoading: true, error: undefined }));
    try {
      await this.users.setUserPrivacyConsent(consent);
      await Analytics.setUserConsent({
        adPersonalization: consent.targeting,
        adStorage: consent.targeting,
        adUserData: consent.targeting,
        analyticsStorage: consent.performance,
      });
      this.emit(this.state.copyWith({ isSubmitted: true, isLoading: false }));
    } catch (error) {
      this.reportError(error);
      this.emit(this.state.copyWith({ isLoading: false, isSubmitted: false, error }));
    }
  };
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
