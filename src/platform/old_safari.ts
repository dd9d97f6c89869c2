/** Safari before 16.4 draws in the page alone, and doesn't tell when somebody chooses no file. */
export const isOldSafari =
  typeof document !== "undefined" && typeof OffscreenCanvas === "undefined";
