import { moves } from "./moving_view";

const slide = (from: string) =>
  moves({
    frames: { from: { transform: `translateX(${from})` }, to: { transform: "translateX(0px)" } },
    ms: 300,
    curve: "ease-in-out",
    isOnce: true,
  });

/** For what takes the place of the step before, or of the one after it. */
export const fromTheRight = slide("100%");
export const fromTheLeft = slide("-100%");
