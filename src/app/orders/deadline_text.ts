import { t } from "@/app/common/t";
import { formatDate } from "@/packages/localization/format_date";
import { lookupPlural } from "@/packages/localization/localization";

const hour = 60 * 60 * 1000;

/** Gives "soon", or "on" and the time, as the end of a sentence about what happens then. */
export function deadlineText(expiresAt: Date): string {
  const isSoon = expiresAt.getTime() - Date.now() < hour;
  return isSoon ? t("soon") : t("expires_on", { args: [timeText(expiresAt)] });
}

export const timeText = (date: Date) => formatDate(date, "dd/MM/yyyy HH:mm");

/** Gives "1 day" or "5 days" for how long a step may take, where the server says so. */
export const spanText = (unit: "days" | "minutes", length: number | undefined) =>
  length === undefined ? undefined : lookupPlural(`date_${unit}`, length);
