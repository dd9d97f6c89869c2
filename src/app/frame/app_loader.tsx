import { useEffect, useState } from "react";
import type { AppEnvironment } from "@/core/environment/app_environment";
import { forgetVisitedPages } from "@/platform/back_button";
import { App } from "./app";
import { AppLifecycleListenerWrapper } from "./app_lifecycle_listener_wrapper";
import { type Foundation, Site } from "./site";

/** The country site that was shown last. */
let lastSite: string | undefined;

interface Props {
  environment: AppEnvironment;
  foundation: Foundation;
  /** This site is at work already. */
  firstSite: Site;
}

/** Another country or language gets a loader of its own. */
export function AppLoader({ environment, foundation, firstSite }: Props) {
  // Once the first site was shown its containers are closed, also when the phone makes the app's window anew.
  const [site, setSite] = useState(lastSite === undefined ? firstSite : undefined);

  useEffect(() => {
    const isOtherSite = lastSite !== undefined && lastSite !== environment.envIdentifier;
    lastSite = environment.envIdentifier;
    if (site) return undefined;
    let isCurrent = true;
    const open = async () => {
      // By then the containers of the last loader are closed.
      await (isOtherSite ? forgetVisitedPages() : undefined);
      if (isCurrent) setSite(new Site(environment, foundation));
    };
    void open();
    return () => {
      isCurrent = false;
    };
  }, [environment, foundation, site]);

  if (!site) return null;
  return (
    <AppLifecycleListenerWrapper>
      <App site={site} logger={foundation.logger} />
    </AppLifecycleListenerWrapper>
  );
}
