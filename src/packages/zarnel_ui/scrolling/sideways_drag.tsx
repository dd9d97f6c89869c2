import type { ComponentProps } from "react";
import { GestureDetector } from "react-native-gesture-handler";
import { forSideways, ScrollerContext } from "./touch_action";

/** Lets a gesture follow a finger that goes sideways, also over what scrolls up and down. */
export const SidewaysDrag = (props: ComponentProps<typeof GestureDetector>) => (
  <ScrollerContext value={forSideways}>
    <GestureDetector {...props} touchAction={forSideways.touchAction} />
  </ScrollerContext>
);
