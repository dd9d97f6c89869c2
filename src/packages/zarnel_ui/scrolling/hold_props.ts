import type { Ref, RefObject } from "react";
import type { ScrollView } from "react-native";

export interface HoldHandle {
  /** Scrolls by so much along with the content, before anybody sees that it has moved. */
  moveBy(distance: number): void;
}

export interface HoldProps {
  ref: Ref<HoldHandle>;
  view: RefObject<ScrollView | null>;
}
