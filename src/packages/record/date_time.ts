const pattern =
  /^([+-]?\d{4,6})-(\d\d)-(\d\d)(?:[T ](\d\d)(?::?(\d\d)(?::?(\d\d)(?:[.,](\d+))?)?)?\s*(Z|z|[+-]\d\d(?::?\d\d)?)?)?$/;

/** A server's database may write a date that was never set as "0000-00-00". */
export const isNoDate = (text: string) => text.trim().startsWith("0000-00-00");

/**
 * Reads an ISO 8601 text. Without a zone it is local time, a date alone included: the engines' own
 * readers disagree on both.
 */
export function parseDateTime(text: string): Date | undefined {
  const match = pattern.exec(text.trim());
  if (!match || isNoDate(text)) return undefined;
  const [, year, month, day, hour, minute, second, fraction, zone] = match;
  const parts = [
    Number(year),
    Number(month) - 1,
    Number(day),
    Number(hour ?? 0),
    Number(minute ?? 0),
    Number(second ?? 0),
    Math.floor(Number(`0.${fraction ?? 0}`) * 1000),
  ] as const;
  if (!zone) return new Date(...parts);
  return new Date(Date.UTC(...parts) - zoneOffset(zone));
}

const pad = (value: number, length = 2) => String(value).padStart(length, "0");

/** Writes a local day as "2026-03-01". */
export const formatDay = (date: Date) =>
  `${pad(date.getFullYear(), 4)}-${pad(date.getMonth() + 1)}-${pad(date.getDate())}`;

/** Writes a local date and time as stores and some requests keep it: "2026-03-01 09:30:00.000". */
export function formatLocalDateTime(date: Date): string {
  const time = [date.getHours(), date.getMinutes(), date.getSeconds()]
    .map((part) => pad(part))
    .join(":");
  return `${formatDay(date)} ${time}.${pad(date.getMilliseconds(), 3)}`;
}

function zoneOffset(zone: string): number {
  if (zone === "Z" || zone === "z") return 0;
  const sign = zone.startsWith("-") ? -1 : 1;
  const digits = zone.slice(1).replace(":", "");
  return sign * (Number(digits.slice(0, 2)) * 60 + Number(digits.slice(2) || 0)) * 60_000;
}
