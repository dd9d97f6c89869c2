import { bool } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** What the user lets the app do with the data, by purpose. */
export class PrivacyConsent extends record({
  essentials: bool(),
  preference: bool(),
  performance: bool(),
  targeting: bool(),
}) {
  /** This holds as long as nobody agreed to more. */
  static readonly initial = new PrivacyConsent({
    essentials: true,
    preference: false,
    performance: false,
    targeting: false,
  });

  static readonly full = new PrivacyConsent({
    essentials: true,
    preference: true,
    performance: true,
    targeting: true,
  });

  static fromStorage(text: string): PrivacyConsent {
    return PrivacyConsent.fromJson(JSON.parse(text));
  }

  toStorage(): string {
    return JSON.stringify(this.toJson());
  }
}
