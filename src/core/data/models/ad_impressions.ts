import { formatDay } from "@/packages/record/date_time";
import type { Json } from "@/packages/record/field";
import { custom, int, mapOf } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** The views of each of the last seven days, today included; a day that the server leaves out has 0. */
function lastSevenDays(views: Json): Readonly<Record<string, number>> {
  const perDay = mapOf(int()).kind.read(views);
  const day = new Date();
  day.setDate(day.getDate() - 6);
  const week: Record<string, number> = {};
  for (let i = 0; i < 7; i++) {
    const date = formatDay(day);
    week[date] = perDay[date] ?? 0;
    day.setDate(day.getDate() + 1);
  }
  return week;
}

export class AdImpressions extends record({
  /** By local date, such as "2026-03-09", the oldest first. */
  perDay: custom((views) => lastSevenDays(views as Json)).key("data"),
  total: int().or(0),
}) {
  get totalImpressions(): number {
    return Object.values(this.perDay).reduce((sum, views) => sum + views, 0);
  }
}
