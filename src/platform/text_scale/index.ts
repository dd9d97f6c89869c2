import { developerChoices } from "../developer_choices";

/** How much larger the user wants texts: the browser's text size, which sizes in points ignore. */
export const textScale = developerChoices().textScale ?? browserTextSize() / 16;

function browserTextSize(): number {
  if (typeof document === "undefined") return 16;
  return Number.parseFloat(getComputedStyle(document.documentElement).fontSize) || 16;
}
