import { oneOf } from "@/packages/record/kinds";

const languages = ["en", "el", "bg", "unknown"] as const;

/** The language that a text of the marketplace is written in. */
export type Language = (typeof languages)[number];

export const textLanguage = () => oneOf(languages, { unknown: "unknown" });
