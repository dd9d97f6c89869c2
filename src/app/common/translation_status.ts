export type TranslationStatus = "originalText" | "translatedText";
