import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { lookup } from "@/packages/localization/localization";
import { IconButton } from "../../controls/icon_button";
import { icons } from "../../icons";
import { useCloseOverlay } from "../../overlays/close_overlay";
import { showZarnelModalBottomSheet } from "../../overlays/show_overlay";
import { ZarnelBottomSheet } from "../../overlays/zarnel_bottom_sheet";
import { Tappable } from "../../tappable";
import { grey } from "../../tokens/colors";
import { ZIcon } from "../../z_icon";
import { ZText } from "../../z_text";
import { turned, type Unit, within } from "./calendar";
import { CalendarPage, titleOf } from "./calendar_page";

export interface DatePickerOptions {
  title?: string;
  /** The date that is chosen so far. */
  value?: Date;
  firstDate: Date;
  lastDate: Date;
  /** The calendar opens there while nothing is chosen. */
  initialDate?: Date;
  /** Set for dates far away: the year is chosen first, then the month, then the day. */
  beginsWithYear?: boolean;
}

/** Gives undefined when the sheet is closed without a choice. */
export function showDatePicker({
  title,
  ...options
}: DatePickerOptions): Promise<Date | undefined> {
  return showZarnelModalBottomSheet<Date>(
    () => (
      <ZarnelBottomSheet title={title}>
        <Calendar {...options} />
      </ZarnelBottomSheet>
    ),
    { isScrollControlled: true },
  ).result;
}

function Calendar({
  value,
  firstDate,
  lastDate,
  initialDate = firstDate,
  beginsWithYear = false,
}: Omit<DatePickerOptions, "title">) {
  const close = useCloseOverlay();
  const bounds = { first: firstDate, last: lastDate };
  const [unit, setUnit] = useState<Unit>(beginsWithYear ? "year" : "day");
  const [date, setDate] = useState(() => within(value ?? initialDate, bounds));
  const title = titleOf(unit, date);

  const choose = (chosen: Date) => {
    if (unit === "day") return close(chosen);
    setDate(within(chosen, bounds));
    setUnit(unit === "year" ? "month" : "day");
  };
  const turn = (pages: 1 | -1) => {
    const next = turned(unit, date, pages, bounds);
    return next && (() => setDate(next));
  };

  return (
    <View style={styles.calendar}>
      <View style={styles.header}>
        <IconButton
          icon={icons.chevronLeft}
          label={lookup("date_picker.earlier")}
          size={14}
          isDisabled={!turn(-1)}
          onPress={turn(-1)}
        />
        {unit === "year" ? (
          <ZText type="titleSmall" aria-live="polite">
            {title}
          </ZText>
        ) : (
          <Tappable
            label={`${title}, ${lookup("date_picker.choose_year")}`}
            onPress={() => setUnit("year")}
            style={styles.title}
          >
            <ZText type="titleSmall" aria-live="polite" style={styles.titleText}>
              {title}
            </ZText>
            <ZIcon icon={icons.dropdownClosed} size={14} color={grey[800]} />
          </Tappable>
        )}
        <IconButton
          icon={icons.chevronRight}
          label={lookup("date_picker.later")}
          size={14}
          isDisabled={!turn(1)}
          onPress={turn(1)}
        />
      </View>
      <CalendarPage
        key={unit}
        unit={unit}
        date={date}
        value={value}
        bounds={bounds}
        onMoved={(next) => setDate(within(next, bounds))}
        onChosen={choose}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  calendar: { alignSelf: "center", width: "100%", maxWidth: 420, padding: 12 },
  header: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  title: {
    flexShrink: 1,
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 12,
    borderRadius: 4,
  },
  titleText: { flexShrink: 1 },
});
