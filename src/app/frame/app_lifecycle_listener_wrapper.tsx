import { type ReactNode, useEffect } from "react";
import { impressions } from "@/core/analytics/impressions_repository";
import { lifecycle } from "@/platform/lifecycle";

/** Reports which listings were seen when the app is put away. */
export function AppLifecycleListenerWrapper({ children }: { children: ReactNode }) {
  useEffect(() => {
    const subscription = lifecycle.subscribe((state) => {
      if (state === "paused") void impressions().submitImpressionAds();
    });
    return () => subscription.unsubscribe();
  }, []);
  return children;
}
