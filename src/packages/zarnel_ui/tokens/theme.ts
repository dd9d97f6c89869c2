import { zarnelColorsPalette as colors, grey, primary, withOpacity } from "./colors";
import { decorations } from "./decorations";
import { shadow } from "./material";
import { fontFamily, sizeBeside, textTheme } from "./text_theme";

const shadowColor = withOpacity(colors.divider, 0.5);

/** What a control shows depends on these; a state not given is off. */
interface ControlStates {
  selected?: boolean;
  disabled?: boolean;
}

const chipLabelColor = {
  resolve({ selected, disabled }: ControlStates): string {
    if (selected) return colors.white;
    return disabled ? grey[500] : grey[800];
  },
};

/** The look of each kind of component, as styles to spread into its own. */
export const zThemeData = {
  snackbarTheme: {
    container: { backgroundColor: colors.white, borderRadius: 4 },
    content: { ...textTheme.bodyMedium, color: grey.main },
    action: { ...textTheme.labelLarge, color: colors.link },
  },
  datePickerTheme: {
    container: { backgroundColor: colors.white, borderRadius: 0 },
  },
  dialogTheme: {
    container: { backgroundColor: colors.white, borderRadius: 8 },
    title: { ...textTheme.titleSmall, color: grey.main },
    content: textTheme.bodyMedium,
    actions: { padding: 16 },
  },
  progressIndicatorThemeData: { color: colors.secondary },
  tabBarTheme: {
    label: { ...textTheme.labelLarge, color: primary.main },
    unselectedLabel: { ...textTheme.labelLarge, color: withOpacity(primary.main, 0.5) },
  },
  bottomNavigationBarThemeData: {
    container: { backgroundColor: colors.white },
    selectedLabel: { color: primary.main },
    unselectedLabel: { color: grey[700] },
  },
  inputDecorationTheme: {
    ...decorations.outlined,
    hintStyle: { ...textTheme.titleSmall, fontWeight: "400" },
    errorMaxLines: 2,
  },
  dividerThemeData: { height: 1, backgroundColor: colors.divider },
  switchTheme: {
    thumbColor: colors.white,
    trackColor: ({ selected }: ControlStates) => (selected ? colors.success : grey.main),
  },
  cardTheme: {
    overflow: "hidden",
    backgroundColor: colors.white,
    borderWidth: 1,
    borderColor: colors.divider,
    borderRadius: 4,
    ...shadow(4, shadowColor),
  },
  listTileTheme: {
    container: { backgroundColor: colors.white, paddingHorizontal: 16 },
    iconColor: grey[700],
    text: { ...textTheme.bodyMedium, color: colors.darkBlue },
  },
  floatingActionButtonTheme: { foregroundColor: colors.white },
  radioTheme: {
    fillColor: ({ selected }: ControlStates) => (selected ? primary.main : colors.infoBorder),
  },
  bottomSheetThemeData: {
    backgroundColor: colors.white,
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
  },
  checkboxThemeData: {
    box: { borderWidth: 1, borderColor: colors.border, borderRadius: 4 },
    fillColor: ({ selected }: ControlStates) => (selected ? primary.main : colors.white),
    checkColor: colors.white,
  },
  chipThemeData: {
    container: { borderRadius: 40 },
    backgroundColor: ({ selected, disabled }: ControlStates) => {
      if (selected) return primary.main;
      return disabled ? colors.background : primary[200];
    },
    label: textTheme.labelLarge,
    labelColor: chipLabelColor,
  },
  appBarTheme: {
    container: { backgroundColor: primary.main },
    icon: { size: 18, color: colors.white },
    title: { ...textTheme.titleMedium, color: colors.white },
  },
} as const;

const buttonShape = { borderRadius: 4 };
const buttonIconSize = sizeBeside("titleMedium");

export const buttonThemes = {
  filledButtonTheme: {
    container: { ...buttonShape, backgroundColor: primary.main },
    label: { ...textTheme.titleMedium, fontWeight: "700", color: colors.white },
    iconSize: buttonIconSize,
  },
  textButtonTheme: {
    container: buttonShape,
    label: { ...textTheme.titleSmall, fontWeight: "700", color: grey.main },
    disabledLabelColor: colors.white,
    iconSize: buttonIconSize,
    iconColor: ({ disabled }: ControlStates) => (disabled ? grey[700] : grey[800]),
  },
  outlinedButtonTheme: {
    container: {
      ...buttonShape,
      backgroundColor: colors.white,
      paddingHorizontal: 40,
      paddingVertical: 18,
      borderWidth: 1.5,
    },
    borderColor: ({ disabled }: ControlStates) =>
      disabled ? colors.secondaryLight : colors.secondary,
    label: { ...textTheme.titleMedium, fontWeight: "700", color: grey.main },
    disabledLabelColor: grey[700],
    iconSize: buttonIconSize,
  },
} as const;

export const mainTheme = {
  fontFamily,
  primaryColor: primary.main,
  secondaryColor: colors.secondary,
  scaffoldBackgroundColor: colors.background,
  canvasColor: colors.white,
  cardColor: colors.white,
  hintColor: colors.white,
  shadowColor,
  textTheme,
} as const;
