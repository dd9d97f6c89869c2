import NetInfo, { type NetInfoState } from "@react-native-community/netinfo";
import { distinctUntilChanged, map, Observable } from "rxjs";

/**
 * Android looks where a network leads, and fails to on some that lead to the internet, such as that of a VPN. So
 * only a phone without any is surely offline.
 */
function isOnline({ type, isInternetReachable }: NetInfoState): boolean | undefined {
  if (isInternetReachable) return true;
  return type === "none" ? false : undefined;
}

/** Undefined when nobody can tell. */
export async function hasInternetConnection(): Promise<boolean | undefined> {
  return isOnline(await NetInfo.refresh());
}

/**
 * Whether the device is online: the present status soon after subscribing, then every change. A network that may
 * lead to the internet counts, and is told again once it surely does.
 */
export const connectivity: Observable<boolean> = new Observable<boolean | undefined>((subscriber) =>
  NetInfo.addEventListener((status) => subscriber.next(isOnline(status))),
).pipe(
  distinctUntilChanged(),
  map((online) => online ?? true),
);
