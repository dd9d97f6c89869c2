import type { Observable } from "rxjs";
import { developerChoices, happenings } from "../developer_choices";

/** The link that the app was started with. */
export async function startLink(): Promise<string | undefined> {
  return developerChoices().startLink;
}

/** Links that reach the running app. */
export const laterLinks: Observable<string> = happenings.links;
