import type { Page } from "@playwright/test";

export type Country = "greece" | "cyprus" | "bulgaria";

const answers = (lang: string, country: Country) => ({
  "hydrated_box/AppEnvironmentCubit": {
    environment: { name: `${country}_production`, lang },
    showCountryPicker: false,
    showPrivacyConsent: false,
    showPreferedLocale: false,
  },
  "preferences/privacy_consent": {
    essentials: true,
    preference: false,
    performance: false,
    targeting: false,
  },
  "preferences/conversation": true,
  "preferences/user_info_showcase": true,
  "preferences/has_seen_notification_showcase": true,
});

/** The answers as the app keeps them, by their names in its storage. */
export const firstAnswers = (lang = "en", country: Country = "greece") =>
  Object.entries(answers(lang, country)).map(([name, value]): [string, string] => [
    name,
    JSON.stringify(value),
  ]);

/** The device isn't new: it remembers the answers to the first start's questions (Greece and English unless given, no more consent than needed) and that the features were shown. */
export async function answerFirstQuestions(
  page: Page,
  lang = "en",
  country: Country = "greece",
): Promise<void> {
  await page.addInitScript(
    (entries) => {
      for (const [key, value] of entries) {
        if (localStorage.getItem(key) === null) localStorage.setItem(key, value);
      }
    },
    firstAnswers(lang, country),
  );
}
