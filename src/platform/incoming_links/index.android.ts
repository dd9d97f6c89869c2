import { Linking } from "react-native";
import { Observable } from "rxjs";

/** The answer of a sign-in comes as a link too, and is for nobody else. */
const isForEveryone = (url: string | null): url is string =>
  url !== null && !url.startsWith("msauth:");

/** The link that the app was started with. */
export async function startLink(): Promise<string | undefined> {
  const url = await Linking.getInitialURL();
  return isForEveryone(url) ? url : undefined;
}

/** Links that reach the running app. */
export const laterLinks: Observable<string> = new Observable((subscriber) => {
  const subscription = Linking.addEventListener("url", ({ url }) => {
    if (isForEveryone(url)) subscriber.next(url);
  });
  return () => subscription.remove();
});
