import { type ReactNode, useEffect, useLayoutEffect, useState } from "react";
import { PageBoundary } from "@/app/common/page_boundary";
import { pagesInFront } from "@/app/routing/app_router";
import { unnamedPage } from "@/app/routing/unnamed_page";
import { Analytics } from "@/core/analytics/analytics";
import { impressions } from "@/core/analytics/impressions_repository";
import { Provide } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { LoadingPage } from "@/packages/zarnel_ui/feedback/loading_page";
import { SnackbarHost } from "@/packages/zarnel_ui/overlays/snackbar_host";
import type { ZLogger } from "@/packages/zlogger/zlogger";
import { hideSplash } from "@/platform/splash";
import { BlockedApplication } from "./blocked_application";
import { BlockedUserCubit } from "./blocked_user_cubit";
import { GlobalMessages } from "./global_messages";
import { OwnPages } from "./own_pages";
import type { Site } from "./site";

interface Props {
  site: Site;
  logger: ZLogger;
}

export function App({ site, logger }: Props) {
  // The first page comes to the front before this view's effects run.
  useLayoutEffect(() => {
    const subscription = pagesInFront.subscribe(({ name, isNew }) => {
      if (isNew) void impressions().submitImpressionAds();
      if (name !== unnamedPage) Analytics.logEvent("screen_view", { screen_name: name });
      logger.log(`Page ${name}`);
    });
    return () => subscription.unsubscribe();
  }, [logger]);

  return (
    <Provide scope={site.containers}>
      <OnceReadable site={site}>
        <PageBoundary>
          <Application />
        </PageBoundary>
        <SnackbarHost />
      </OnceReadable>
      <GlobalMessages />
    </Provide>
  );
}

/** With React's own `Suspense` the containers of the first page could be made twice. */
function OnceReadable({ site, children }: { site: Site; children: ReactNode }) {
  const [isReadable, setReadable] = useState(site.isReadable);
  useEffect(() => void site.readable.then(() => setReadable(true)), [site]);
  useEffect(() => {
    if (isReadable) hideSplash();
  }, [isReadable]);
  return isReadable ? children : <LoadingPage />;
}

function Application() {
  const blocked = useBlocState(BlockedUserCubit);
  return blocked ? <BlockedApplication exception={blocked} /> : <OwnPages />;
}
