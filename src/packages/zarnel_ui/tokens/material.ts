import type { ViewStyle } from "react-native";
import { withOpacity } from "./colors";

/**
 * Android's material design: the sizes, times and colours that hold wherever our own theme says nothing.
 * Sizes in pixels, times in milliseconds, curves as bezier control points.
 */
export const material = {
  iconSize: 24,
  disabled: {
    fill: withOpacity("#000000", 0.12),
    label: withOpacity("#000000", 0.38),
  },
  ripple: {
    dark: withOpacity("#000000", 0.12),
    light: withOpacity("#FFFFFF", 0.24),
  },
  button: {
    minWidth: 64,
    minHeight: 40,
    paddingHorizontal: 16,
    paddingVertical: 8,
    iconGap: 8,
  },
  iconButton: { size: 48 },
  floatingButton: { size: 56, smallSize: 40, margin: 16, elevation: 6 },
  spinner: { size: 36 },
  linearProgress: { height: 4 },
  refresh: { distance: 40, size: 40 },
  appBar: { height: 56, titleGap: 16 },
  tabBar: { height: 46 },
  card: { margin: 4, elevation: 1 },
  listTile: { minHeight: 56, denseMinHeight: 48, gap: 16 },
  chip: { height: 32, padding: 4, labelPaddingHorizontal: 8 },
  checkbox: { size: 18 },
  radio: { size: 20, dot: 10, stroke: 2, tapSize: 40 },
  textField: { errorGap: 8 },
  tooltip: { fadeMs: 150 },
  barrier: withOpacity("#000000", 0.54),
  dialog: {
    marginHorizontal: 40,
    marginVertical: 24,
    padding: 24,
    titleGap: 20,
    elevation: 24,
    fadeMs: 150,
  },
  sheet: { enterMs: 250, exitMs: 200 },
  snackbar: {
    marginHorizontal: 15,
    marginBottom: 10,
    paddingHorizontal: 16,
    paddingVertical: 14,
    elevation: 6,
    fadeMs: 250,
  },
  drawer: { slideMs: 246, elevation: 16 },
  curves: {
    ease: [0.25, 0.1, 0.25, 1],
    standard: [0.4, 0, 0.2, 1],
  },
} as const;

/** A surface with this shadow floats `elevation` pixels above the page. */
export function shadow(elevation: number, color = withOpacity("#000000", 0.2)): ViewStyle {
  if (elevation === 0) return {};
  return { boxShadow: `0 ${elevation / 2}px ${elevation * 1.5}px ${color}` };
}
