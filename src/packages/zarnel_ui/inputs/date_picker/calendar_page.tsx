import { useEffect, useRef } from "react";
import { StyleSheet, View, type ViewProps } from "react-native";
import { formatDate } from "@/packages/localization/format_date";
import { Tappable } from "../../tappable";
import { zarnelColorsPalette as colors, grey, primary } from "../../tokens/colors";
import { ZText } from "../../z_text";
import { type Bounds, isSame, isWithin, movedByKey, pageWith, type Unit } from "./calendar";

interface CalendarPageProps {
  unit: Unit;
  date: Date;
  value: Date | undefined;
  bounds: Bounds;
  onMoved: (date: Date) => void;
  onChosen: (date: Date) => void;
}

/** Arrow keys go from one date to the next. */
export function CalendarPage({ unit, date, value, bounds, onMoved, onChosen }: CalendarPageProps) {
  const current = useRef<View>(null);
  const isMovedByKey = useRef(true);
  const rows = pageWith(unit, date);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the focus follows the date
  useEffect(() => {
    if (isMovedByKey.current) current.current?.focus();
    isMovedByKey.current = false;
  }, [date]);

  const moveWithKeys = (from: Date, column: number): object => ({
    onKeyDown: (event: { key: string; preventDefault(): void }) => {
      const next = movedByKey(unit, from, column, event.key);
      if (!next) return;
      event.preventDefault();
      isMovedByKey.current = true;
      onMoved(next);
    },
  });

  const cellOf = (each: Date, column: number) => {
    const isElsewhere = unit === "day" && !isSame("month", each, date);
    if (isElsewhere) return <View key={each.getTime()} role="cell" style={styles.cell} />;
    const isCurrent = isSame(unit, each, date);
    const isChosen = isSame(unit, each, value);
    const isOff = !isWithin(unit, each, bounds);
    return (
      <View
        key={each.getTime()}
        {...gridcell}
        {...moveWithKeys(each, column)}
        aria-selected={isChosen}
        style={styles.cell}
      >
        <Tappable
          ref={isCurrent ? current : undefined}
          label={formatDate(each, names[unit])}
          tabIndex={isCurrent ? 0 : -1}
          disabled={isOff}
          onPress={() => onChosen(each)}
          style={[
            styles.choice,
            isSame(unit, each, new Date()) && styles.now,
            isChosen && styles.chosen,
          ]}
        >
          <ZText
            type="bodyLarge"
            style={[styles.text, isOff && styles.off, isChosen && styles.chosenText]}
          >
            {formatDate(each, shown[unit])}
          </ZText>
        </Tappable>
      </View>
    );
  };

  return (
    <View role="grid" aria-label={titleOf(unit, date)}>
      {unit === "day" && <Weekdays week={rows[0] ?? []} />}
      {rows.map((row) => (
        <View key={row[0]?.getTime()} role="row" style={styles.row}>
          {row.map(cellOf)}
        </View>
      ))}
    </View>
  );
}

function Weekdays({ week }: { week: Date[] }) {
  return (
    <View role="row" style={styles.row}>
      {week.map((day) => (
        <ZText
          key={day.getDay()}
          role="columnheader"
          aria-label={formatDate(day, "EEEE")}
          type="labelMedium"
          style={styles.weekday}
        >
          {formatDate(day, "EEEEEE")}
        </ZText>
      ))}
    </View>
  );
}

/** Names a page with this date on it. */
export function titleOf(unit: Unit, date: Date): string {
  if (unit === "day") return formatDate(date, "LLLL yyyy");
  if (unit === "month") return formatDate(date, "yyyy");
  const years = pageWith("year", date).flat();
  return `${years[0]?.getFullYear()}–${years.at(-1)?.getFullYear()}`;
}

const shown = { day: "d", month: "LLL", year: "yyyy" };
const names = { day: "EEEE d MMMM yyyy", month: "LLLL yyyy", year: "yyyy" };

/** React Native 0.86 has no such role in its types. Try without the cast when it is updated. */
const gridcell = { role: "gridcell" } as unknown as ViewProps;

const styles = StyleSheet.create({
  row: { flexDirection: "row" },
  // Cells without a day are as high, so that every month is.
  cell: { flex: 1, minHeight: 44 },
  weekday: { flex: 1, textAlign: "center", paddingVertical: 8, color: grey[700] },
  choice: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1,
    borderColor: "transparent",
    borderRadius: 4,
  },
  now: { borderColor: colors.border },
  chosen: { backgroundColor: primary.main },
  text: { color: grey.main },
  off: { color: grey[500], opacity: 0.6 },
  chosenText: { color: colors.white, fontWeight: "700" },
});
