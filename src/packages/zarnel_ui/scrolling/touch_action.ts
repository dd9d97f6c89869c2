import { createContext, useContext } from "react";
import type { ViewStyle } from "react-native";

/** In the browser: it moves the page up, down and with two fingers by itself, and leaves the rest to the app. */
export const forSideways = { touchAction: "pan-y pinch-zoom" } as ViewStyle & {
  touchAction: "pan-y";
};

/** Set where a finger that goes sideways is followed. */
export const ScrollerContext = createContext<ViewStyle | undefined>(undefined);

/** The style of a view that scrolls up and down: a touch on it is its own, whatever is said around it. */
export const useScrollerStyle = () => useContext(ScrollerContext);
