import { developerChoices } from "../developer_choices";

/** The user wants texts so much larger: sizes in points ignore the browser's text size. */
export const textScale = developerChoices().textScale ?? browserTextSize() / 16;

function browserTextSize(): number {
  if (typeof document === "undefined") return 16;
  return Number.parseFloat(getComputedStyle(document.documentElement).fontSize) || 16;
}
