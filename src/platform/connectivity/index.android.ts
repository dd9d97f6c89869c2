import NetInfo, { type NetInfoState } from "@react-native-community/netinfo";
import { distinctUntilChanged, Observable } from "rxjs";

const isOnline = (status: NetInfoState) => status.isInternetReachable ?? status.isConnected;

/** Undefined when nobody can tell. */
export async function hasInternetConnection(): Promise<boolean | undefined> {
  return isOnline(await NetInfo.refresh()) ?? undefined;
}

/** Whether the device is online: the present status soon after subscribing, then every change. */
export const connectivity: Observable<boolean> = new Observable<boolean>((subscriber) =>
  NetInfo.addEventListener((status) => {
    const online = isOnline(status);
    if (online !== null) subscriber.next(online);
  }),
).pipe(distinctUntilChanged());
