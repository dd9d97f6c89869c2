import { developerChoices } from "../developer_choices";

/**
 * The link of the advertisement that the app was installed from. The links of later
 * advertisements reach the app as any other link does.
 */
export async function deferredLink(): Promise<string | undefined> {
  return developerChoices().deferredLink;
}
