import { AppLink } from "react-native-fbsdk-next";

/**
 * The link of the advertisement that the app was installed from. The links of later
 * advertisements reach the app as any other link does.
 */
export async function deferredLink(): Promise<string | undefined> {
  return (await AppLink.fetchDeferredAppLink().catch(() => null)) ?? undefined;
}
