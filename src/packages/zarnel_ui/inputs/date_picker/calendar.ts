import { addDays } from "date-fns/addDays";
import { addMonths } from "date-fns/addMonths";
import { addYears } from "date-fns/addYears";
import { clamp } from "date-fns/clamp";
import { startOfDay } from "date-fns/startOfDay";
import { startOfMonth } from "date-fns/startOfMonth";
import { startOfWeek } from "date-fns/startOfWeek";
import { startOfYear } from "date-fns/startOfYear";

/** What a page of the calendar offers: the days of a month, the months of a year, or twenty years. */
export type Unit = "day" | "month" | "year";

export interface Bounds {
  first: Date;
  last: Date;
}

const yearsOnPage = 20;

const units = {
  day: { columns: 7, rows: 6, start: startOfDay, add: addDays, turn: addMonths },
  month: { columns: 3, rows: 4, start: startOfMonth, add: addMonths, turn: addYears },
  year: {
    columns: 4,
    rows: yearsOnPage / 4,
    start: startOfYear,
    add: addYears,
    turn: (date: Date, pages: number) => addYears(date, pages * yearsOnPage),
  },
};

function startOfPage(unit: Unit, date: Date): Date {
  if (unit === "day") return startOfWeek(startOfMonth(date), { weekStartsOn: 1 });
  if (unit === "month") return startOfYear(date);
  return addYears(startOfYear(date), -(date.getFullYear() % yearsOnPage));
}

/** The rows of the page that shows the date. A month's page also has the days around it. */
export function pageWith(unit: Unit, date: Date): Date[][] {
  const { rows, columns, add } = units[unit];
  const start = startOfPage(unit, date);
  return Array.from({ length: rows }, (_, row) =>
    Array.from({ length: columns }, (_, column) => add(start, row * columns + column)),
  );
}

export const isSame = (unit: Unit, a: Date, b: Date | undefined) =>
  b !== undefined && units[unit].start(a).getTime() === units[unit].start(b).getTime();

/** Whether something of this day, month or year may be chosen. */
export const isWithin = (unit: Unit, date: Date, { first, last }: Bounds) =>
  units[unit].start(date) >= units[unit].start(first) && date <= last;

export const within = (date: Date, { first, last }: Bounds) =>
  startOfDay(clamp(date, { start: first, end: last }));

/** Gives the same place on an earlier or later page. Undefined when nothing there may be chosen. */
export function turned(unit: Unit, date: Date, pages: 1 | -1, bounds: Bounds): Date | undefined {
  const next = within(units[unit].turn(date, pages), bounds);
  const isOnThisPage = startOfPage(unit, next).getTime() === startOfPage(unit, date).getTime();
  return isOnThisPage ? undefined : next;
}

/** Gives the date to which a key leads from this one. */
export function movedByKey(unit: Unit, date: Date, column: number, key: string): Date | undefined {
  const { columns, add, turn } = units[unit];
  if (key === "PageUp") return turn(date, -1);
  if (key === "PageDown") return turn(date, 1);
  const steps = {
    ArrowLeft: -1,
    ArrowRight: 1,
    ArrowUp: -columns,
    ArrowDown: columns,
    Home: -column,
    End: columns - 1 - column,
  }[key];
  return steps ? add(date, steps) : undefined;
}
