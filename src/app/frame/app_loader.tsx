import { useEffect, useState } from "react";
import { AppLifecycleListenerWrapper } from "@/app/common/app_lifecycle_listener_wrapper";
import { createServices } from "@/core/create_services";
import type { UserRepository } from "@/core/data/user_repository";
import type { AppEnvironment } from "@/core/environment/app_environment";
import { replaceServices } from "@/core/locator";
import { language, lookup, setLanguage } from "@/packages/localization/localization";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import type { ZLogger } from "@/packages/zlogger/zlogger";
import { forgetVisitedPages } from "@/platform/back_button";
import { setScreenLanguage } from "@/platform/screen";
import { App } from "./app";

/** The country site that was shown last. */
let lastSite: string | undefined;

interface Props {
  environment: AppEnvironment;
  logger: ZLogger;
  userRepository: UserRepository;
}

/** Sets up one environment. Another country or language gets a loader of its own. */
export function AppLoader({ environment, logger, userRepository }: Props) {
  const [texts, setTexts] = useState<Promise<void>>();

  useEffect(() => {
    let isCurrent = true;
    // Without its texts a language is shown in the last one that came.
    const loading = setLanguage(environment.locale)
      .catch(() => ZarnelSnackbar.error(lookup("no_network_error")))
      .then(() => setScreenLanguage(language()));
    const isOtherSite = lastSite !== undefined && lastSite !== environment.envIdentifier;
    lastSite = environment.envIdentifier;
    const leaving = isOtherSite ? forgetVisitedPages() : undefined;
    // By then the containers of the last loader are closed.
    queueMicrotask(() => {
      if (!isCurrent) return;
      replaceServices(createServices(environment, logger, userRepository));
      setTexts(Promise.all([loading, leaving]).then(() => {}));
    });
    return () => {
      isCurrent = false;
    };
  }, [environment, logger, userRepository]);

  if (!texts) return null;
  return (
    <AppLifecycleListenerWrapper>
      <App logger={logger} texts={texts} />
    </AppLifecycleListenerWrapper>
  );
}
