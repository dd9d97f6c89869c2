import { useEffect, useState } from "react";
import { App } from "@/app/root/app";
import { createServices } from "@/core/create_services";
import type { UserRepository } from "@/core/data/user_repository";
import type { AppEnvironment } from "@/core/environment/app_environment";
import { replaceServices } from "@/core/locator";
import { setLanguage } from "@/packages/localization/localization";
import type { ZLogger } from "@/packages/zlogger/zlogger";

interface Props {
  environment: AppEnvironment;
  logger: ZLogger;
  userRepository: UserRepository;
}

/** Sets up one environment. Another country or language gets a loader of its own. */
export function AppLoader({ environment, logger, userRepository }: Props) {
  const [isReady, setReady] = useState(false);

  useEffect(() => {
    let isCurrent = true;
    const show = () => {
      if (!isCurrent) return;
      replaceServices(createServices(environment, logger, userRepository));
      setReady(true);
    };
    // Without its texts a language is shown in the last one that came.
    setLanguage(environment.locale).then(show, show);
    return () => {
      isCurrent = false;
    };
  }, [environment, logger, userRepository]);

  return isReady ? <App logger={logger} /> : null;
}
