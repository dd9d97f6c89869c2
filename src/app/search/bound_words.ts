import { t } from "@/app/common/t";

/** Puts the words of the current language into a range's text. */
export const withBoundWords = (text: string) =>
  text.replace("%From%", t("from")).replace("%To%", t("to"));
