import { type RefObject, useEffect, useEffectEvent } from "react";
import type { View } from "react-native";

/** The wheel turns over a point of the view; `factor` is above 1 for closer. */
export function useWheel(
  view: RefObject<View | null>,
  onTurn: (factor: number, x: number, y: number) => void,
): void {
  const turn = useEffectEvent(onTurn);
  useEffect(() => {
    const element = view.current as unknown as HTMLElement;
    const hear = (event: WheelEvent) => {
      event.preventDefault();
      const { left, top } = element.getBoundingClientRect();
      turn(Math.exp(-event.deltaY / 300), event.clientX - left, event.clientY - top);
    };
    element.addEventListener("wheel", hear, { passive: false });
    return () => element.removeEventListener("wheel", hear);
  }, [view]);
}

/** Keys by the browser's names: "ArrowLeft", "Escape", "+". */
export function useKeys(onKey: (key: string) => void): void {
  const press = useEffectEvent(onKey);
  useEffect(() => {
    const hear = (event: KeyboardEvent) => press(event.key);
    document.addEventListener("keydown", hear);
    return () => document.removeEventListener("keydown", hear);
  }, []);
}
