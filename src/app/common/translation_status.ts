/** Whether a text is shown as it was written or in its machine translation. */
export type TranslationStatus = "originalText" | "translatedText";
