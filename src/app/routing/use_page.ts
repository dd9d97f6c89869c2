import {
  NavigationContext,
  NavigationRouteContext,
  useIsFocused,
  useNavigation,
  usePreventRemove,
} from "@react-navigation/native";
import { useContext, useEffect, useEffectEvent } from "react";
import { forgetTap } from "@/packages/zarnel_ui/last_tap";
import { onBackButton } from "@/platform/back_button";
import { onEscapeKey } from "@/platform/escape_key";
import { type Arguments, closePage, replacePage } from "./app_router";
import type { RouteName } from "./route_arguments";

/** Closes the page that this view stands in, with a result for whoever opened it. */
export function useClosePage(): (result?: unknown) => void {
  const key = useContext(NavigationRouteContext)?.key;
  return (result) => {
    if (key) closePage(key, result);
  };
}

/**
 * Opens another page in the place of the one that this view stands in. After a request that one may be no
 * longer in front: a push message was tapped meanwhile.
 */
export function useReplacePage(): <Name extends RouteName>(
  name: Name,
  ...args: Arguments<Name>
) => void {
  const key = useContext(NavigationRouteContext)?.key;
  return (name, ...args) => {
    if (key) replacePage(key, name, ...args);
  };
}

/**
 * For a page that decides itself what Back does: the phone's or browser's button, the gesture and the
 * arrow in its bar. It is still closed by `useClosePage` and by whatever opens in its place.
 */
export function useOwnBack(onBack: () => void): void {
  const page = useNavigation();
  usePreventRemove(true, ({ data }) => {
    if (data.action.type === "GO_BACK") onBack();
    else page.dispatch(data.action);
  });
  const hear = useEffectEvent(() => {
    const isInFront = page.isFocused();
    if (isInFront) onBack();
    return isInFront;
  });
  useEffect(() => onBackButton(() => hear()), []);
}

/** For a page that lies over another one like a sheet. */
export function useClosedByEscape(): void {
  const close = useClosePage();
  const isInFront = useIsFocused();
  const closeInFront = useEffectEvent(() => {
    if (isInFront) close();
    return isInFront;
  });
  useEffect(() => onEscapeKey(() => closeInFront()), []);
}

/** Lets the page's address follow what it shows: give the arguments that would open it as it is now. */
export function useFollowingAddress(): (now: object) => void {
  const navigation = useContext(NavigationContext);
  return (now) => navigation?.setParams({ now } as never);
}

interface RouteAware {
  /** Another page covers this one. */
  didPushNext?: () => void;
  /** This page is in front again. */
  didPopNext?: () => void;
}

/** Tells the page that this view stands in when it is covered and uncovered. Sheets and dialogs don't count. */
export function useRouteObserver({ didPushNext, didPopNext }: RouteAware): void {
  const navigation = useContext(NavigationContext);
  const onCovered = useEffectEvent(() => didPushNext?.());
  const onUncovered = useEffectEvent(() => didPopNext?.());

  useEffect(() => {
    let isCovered = false;
    const stops = [
      navigation?.addListener("blur", () => {
        isCovered = true;
        onCovered();
      }),
      navigation?.addListener("focus", () => {
        if (!isCovered) return;
        isCovered = false;
        // The tap on "Back" was for the page above, not for what this one now asks by itself.
        forgetTap();
        onUncovered();
      }),
    ];
    return () => {
      for (const stop of stops) stop?.();
    };
  }, [navigation]);
}
