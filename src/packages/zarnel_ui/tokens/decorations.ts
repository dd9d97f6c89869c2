import type { TextStyle, ViewStyle } from "react-native";
import { zarnelColorsPalette as colors, grey, primary, withOpacity } from "./colors";
import { textTheme } from "./text_theme";

/** An input field has a border for each state, and the texts and room inside. */
interface InputDecoration {
  border: ViewStyle;
  enabledBorder: ViewStyle;
  disabledBorder: ViewStyle;
  focusedBorder: ViewStyle;
  errorBorder: ViewStyle;
  focusedErrorBorder: ViewStyle;
  hintStyle: TextStyle;
  labelStyle: TextStyle;
  contentPadding: ViewStyle;
}

function getOutlineBorder(width = 1, color: string = colors.border): ViewStyle {
  return { borderColor: color, borderWidth: width, borderRadius: 4 };
}

/** An outline with a solid halo of 2 px around it; a box shadow never covers the field's inside. */
function getDecoratedInputBorder(color: string, halo: string): ViewStyle {
  return { ...getOutlineBorder(1, color), boxShadow: `0 0 0 2px ${halo}` };
}

const noOutline: ViewStyle = { borderWidth: 0 };

function everyBorder(border: ViewStyle) {
  return { border, enabledBorder: border, disabledBorder: border, focusedBorder: border };
}

const errorBorder = getDecoratedInputBorder(colors.error, colors.errorLight);

const outlined: InputDecoration = {
  ...everyBorder(getOutlineBorder()),
  focusedBorder: getDecoratedInputBorder(colors.border, primary[200]),
  errorBorder,
  focusedErrorBorder: errorBorder,
  hintStyle: textTheme.titleSmall,
  labelStyle: {},
  contentPadding: { paddingHorizontal: 10, paddingVertical: 14 },
};

// What a decoration leaves open comes from `outlined`, as everywhere in the theme.
const base: InputDecoration = { ...outlined, ...everyBorder(getOutlineBorder()) };

export const decorations = {
  outlined,
  base,
  escrowBase: {
    ...base,
    ...everyBorder(getOutlineBorder(1.3)),
    labelStyle: { color: grey[500] },
  } satisfies InputDecoration,
  loginBorderBase: {
    ...base,
    labelStyle: { color: grey[500] },
    hintStyle: { ...textTheme.titleSmall, color: withOpacity(grey[700], 0.7) },
  } satisfies InputDecoration,
  noBorder: {
    ...base,
    ...everyBorder(noOutline),
    errorBorder: noOutline,
    focusedErrorBorder: noOutline,
  } satisfies InputDecoration,
};
