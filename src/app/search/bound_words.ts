import { t } from "@/app/common/t";

/** A range's text with the words of the current language in it. */
export const withBoundWords = (text: string) =>
  text.replace("%From%", t("from")).replace("%To%", t("to"));
