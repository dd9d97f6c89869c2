import type { RefObject } from "react";
import type { ScrollView } from "react-native";

/** The phone has fingers instead. */
export function useMouseDrag(_view: RefObject<ScrollView | null>): void {}
