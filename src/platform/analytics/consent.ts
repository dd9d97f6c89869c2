/** What the user lets the measurement service do. */
export interface MeasurementConsent {
  adPersonalization: boolean;
  adStorage: boolean;
  adUserData: boolean;
  analyticsStorage: boolean;
}
