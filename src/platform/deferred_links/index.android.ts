import { AppLink } from "react-native-fbsdk-next";

let taken = false;

/**
 * The link of the advertisement that the app was installed from. It is handed out once. The links of
 * later advertisements reach the app as any other link does.
 */
export async function takeDeferredLink(): Promise<string | undefined> {
  if (taken) return undefined;
  taken = true;
  return (await AppLink.fetchDeferredAppLink().catch(() => null)) ?? undefined;
}
