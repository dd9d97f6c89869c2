import { moves } from "./moving_view";

const slide = (from: string) =>
  moves({
    frames: { from: { transform: `translateX(${from})` }, to: { transform: "translateX(0px)" } },
    ms: 300,
    curve: "ease-in-out",
    isOnce: true,
  });

/** A new step comes in from the right, and one gone back to from the left. */
export const fromTheRight = slide("100%");
export const fromTheLeft = slide("-100%");
