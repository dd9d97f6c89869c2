export const languages = ["en", "el", "bg"] as const;
export type Language = (typeof languages)[number];
