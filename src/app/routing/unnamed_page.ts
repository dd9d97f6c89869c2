import type { ReactNode } from "react";
import type { Audience } from "./page_row";

/** The screen that shows the pages without a name. */
export const unnamedPage = "page";

export interface UnnamedPage {
  readonly build: () => ReactNode;
  /** Comes up from below like a form to be filled in. */
  readonly fullscreenDialog?: boolean;
  /** Comes into view in place, out of what was tapped. */
  readonly fadesIn?: boolean;
  /** See `PageRow.fillsScreen`. */
  readonly fillsScreen?: boolean;
  readonly for?: Audience;
}
