import type { RefObject } from "react";
import type { View } from "react-native";

// The phone has fingers instead.

export function useWheel(
  _view: RefObject<View | null>,
  _onTurn: (factor: number, x: number, y: number) => void,
): void {}

export function useKeys(_onKey: (key: string) => void): void {}
