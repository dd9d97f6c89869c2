import { preferences } from "@/platform/preferences";
import { PrivacyConsent } from "./models/privacy_consent";

const key = "privacy_consent";

/** Undefined before the first choice, and when the stored one can't be read any more. */
export function storedConsent(): PrivacyConsent | undefined {
  const stored = preferences.read(key);
  try {
    return stored === undefined ? undefined : PrivacyConsent.fromStorage(stored);
  } catch {
    return undefined;
  }
}

export const storeConsent = (consent: PrivacyConsent): Promise<void> =>
  preferences.write(key, consent.toStorage());

/** Before the first choice nothing is allowed. */
export const isAllowed = (purpose: "performance" | "targeting"): boolean =>
  storedConsent()?.[purpose] ?? false;
