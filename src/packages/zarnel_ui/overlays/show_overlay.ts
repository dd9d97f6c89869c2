import type { ReactNode } from "react";
import { Keyboard } from "react-native";
import { openOverlays, type SheetOptions } from "./open_overlays";

/**
 * Opens a sheet from the bottom: `const { result, close } = showZarnelModalBottomSheet(() => <Choices />)`.
 * What is inside uses the containers of the page below like any view of that page.
 */
export function showZarnelModalBottomSheet<Result = unknown>(
  build: () => ReactNode,
  {
    label,
    style,
    enableDrag = true,
    isDismissible = true,
    isScrollControlled = false,
  }: Partial<Omit<SheetOptions, "kind">> = {},
) {
  Keyboard.dismiss();
  return openOverlays.open<Result>(
    { kind: "sheet", label, style, enableDrag, isDismissible, isScrollControlled },
    build,
  );
}

/** Opens a drawer from the end of the screen. */
export function showEndDrawer(build: () => ReactNode) {
  Keyboard.dismiss();
  return openOverlays.open({ kind: "drawer", isDismissible: true }, build);
}

export function showZarnelDialog<Result = unknown>(
  build: () => ReactNode,
  { label, barrierDismissible = true }: { label?: string; barrierDismissible?: boolean } = {},
) {
  Keyboard.dismiss();
  return openOverlays.open<Result>(
    { kind: "dialog", label, isDismissible: barrierDismissible },
    build,
  );
}
