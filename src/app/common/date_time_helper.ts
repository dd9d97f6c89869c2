import { formatDate } from "@/packages/localization/format_date";
import { type Language, lookup, lookupPlural } from "@/packages/localization/localization";
import { formatDay } from "@/packages/record/date_time";

const minute = 60;
const hour = 60 * minute;
const day = 24 * hour;

type Unit = "years" | "months" | "weeks" | "days" | "hours" | "minutes" | "seconds";

const count = (unit: Unit, value: number) => lookupPlural(`date_${unit}`, Math.floor(value));
/** Bulgarian puts its word for "ago" in front. */
const ago = (text: string) => lookup("ago", { args: [text] });

/** The age in whole seconds; a clock that runs a little ahead makes nothing younger than now. */
const ageOf = (date: Date) => Math.max(0, Math.floor((Date.now() - date.getTime()) / 1000));

export const DateTimeHelper = {
  format(date: Date, locale: Language, pattern = "dd/MM/yyyy HH:mm"): string {
    return formatDate(date, pattern, locale);
  },

  formatToDateMonthOnly(date: Date, locale: Language = "en"): string {
    return DateTimeHelper.format(date, locale, "dd/MM");
  },

  formatToDateOnly(date: Date, locale: Language): string {
    return DateTimeHelper.format(date, locale, "dd/MM/yyyy");
  },

  /** The form in which the server takes a date. */
  formatToDateWithDashesReversed(date: Date): string {
    return formatDay(date);
  },

  timeAgo(date: Date): string {
    const age = ageOf(date);
    const days = Math.floor(age / day);
    if (days >= 366) return ago(count("years", days / 365));
    if (days >= 31) return ago(count("months", days / 30));
    if (days >= 8) return ago(count("weeks", days / 7));
    if (days >= 1) return ago(count("days", days));
    if (age >= hour) return ago(count("hours", age / hour));
    if (age >= minute) return ago(count("minutes", age / minute));
    return lookup("now");
  },

  adTimeAgo(date: Date): string {
    const age = ageOf(date);
    const days = Math.floor(age / day);
    if (days >= 61) return ago(`${lookup("more_than_one")} ${count("months", 1)}`);
    if (days >= 31) return ago(count("months", 1));
    if (days >= 8) return ago(count("weeks", days / 7));
    if (days >= 1) return ago(count("days", days));
    if (age >= hour) return ago(count("hours", age / hour));
    if (age >= minute) return ago(count("minutes", age / minute));
    return ago(count("seconds", age));
  },

  /** How long somebody has been a member. Its borders are one day later than those of `timeAgo`. */
  membershipTime(date: Date): string {
    const age = ageOf(date);
    const days = Math.floor(age / day);
    if (days > 365) return count("years", days / 365);
    if (days > 30) return count("months", days / 30);
    if (days > 7) return count("weeks", days / 7);
    if (days > 0) return count("days", days);
    return count("hours", Math.max(1, age / hour));
  },
};

export function formatResponseRate(seconds: number): string {
  const rounded = (unit: Unit, length: number) => count(unit, Math.round(seconds / length));
  if (seconds >= 365 * day) return rounded("years", 365 * day);
  if (seconds >= 30 * day) return rounded("months", 30 * day);
  if (seconds >= day) return rounded("days", day);
  if (seconds >= hour) return rounded("hours", hour);
  if (seconds < minute) return lookup("few_seconds");
  return rounded("minutes", minute);
}
