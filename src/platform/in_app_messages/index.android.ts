import { getInAppMessaging, triggerEvent } from "@react-native-firebase/in-app-messaging";
import { hasFirebase } from "../firebase";

/** Shows the campaign that waits for this event, if there is one. */
export function triggerInAppMessage(event: string): void {
  if (hasFirebase()) triggerEvent(getInAppMessaging(), event).catch(() => {});
}
