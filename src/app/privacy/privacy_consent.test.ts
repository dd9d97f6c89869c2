import { expect, it } from "vitest";
import { PrivacyConsent } from "@/core/data/models/privacy_consent";
import { UserRepository } from "@/core/data/user_repository";
import { phone } from "@/platform/developer_choices";
import { preferences } from "@/platform/preferences";
import { PrivacyConsentCubit, PrivacyConsentMinimalCubit } from "./privacy_consent_cubit";

const users = new UserRepository();
const stored = () => preferences.read("privacy_consent");

it("a first decision is stored and handed to the measurement services", async () => {
  expect(await users.getUserPrivacyConsent()).toBeUndefined();
  const sheet = new PrivacyConsentMinimalCubit(users);
  await sheet.denyAll();
  expect(sheet.state.isSubmitted).toBe(true);
  expect(stored()).toBe(
    '{"essentials":true,"preference":false,"performance":false,"targeting":false}',
  );
  await sheet.consentToAll();
  expect(await users.getUserPrivacyConsent()).toEqual(PrivacyConsent.full);
});

it("the settings begin with what is stored and change it purpose by purpose", async () => {
  await users.setUserPrivacyConsent(PrivacyConsent.initial);
  const page = new PrivacyConsentCubit(users);
  await Promise.resolve();
  page.updatePerforancePrivacy();
  expect(await users.getUserPrivacyConsent()).toEqual(PrivacyConsent.initial);
  await page.submitUserConsent();
  expect(stored()).toContain('"preference":false,"performance":true,"targeting":false');
  expect(phone.requests.at(-1)?.details).toEqual([
    { adPersonalization: false, adStorage: false, adUserData: false, analyticsStorage: true },
  ]);
});

it("a stored decision that can't be read counts as none", async () => {
  for (const text of ["{half", "{}", '{"essentials":1}']) {
    preferences.write("privacy_consent", text);
    expect(await users.getUserPrivacyConsent()).toBeUndefined();
  }
});
