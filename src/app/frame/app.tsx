import { type ReactNode, useEffect, useState } from "react";
import { GlobalMessagesBloc } from "@/app/common/global_messages_bloc";
import { PageBoundary } from "@/app/common/page_boundary";
import { AppPages } from "@/app/routing/app_pages";
import { navigation, pagesInFront } from "@/app/routing/app_router";
import { LoadingPage } from "@/app/routing/loading_page";
import { Analytics } from "@/core/analytics/analytics";
import { impressions } from "@/core/analytics/impressions_repository";
import { observeBlocs } from "@/packages/bloc/observer";
import { Provide } from "@/packages/bloc/provide";
import type { UserBlockedException } from "@/packages/zarnel_api/api_exception";
import { loadFonts } from "@/packages/zarnel_ui/fonts";
import { openOverlays } from "@/packages/zarnel_ui/overlays/open_overlays";
import { OverlayHost } from "@/packages/zarnel_ui/overlays/overlay_host";
import { SnackbarHost } from "@/packages/zarnel_ui/overlays/snackbar_host";
import type { ZLogger } from "@/packages/zlogger/zlogger";
import { hideSplash } from "@/platform/splash";
import { appContainers } from "./app_containers";
import { BlockedApplication } from "./blocked_application";
import { GlobalMessages } from "./global_messages";
import { ZarnelBlocObserver } from "./zarnel_bloc_observer";

const patience = new Promise<void>((resolve) => setTimeout(resolve, 1500));
const fonts = Promise.race([loadFonts(), patience]);

interface Props {
  logger: ZLogger;
  /** Settles when the texts of the language are there. */
  texts: Promise<void>;
}

/** The application for one environment: its containers, its pages and what lies above them. */
export function App({ logger, texts }: Props) {
  const [blocked, setBlocked] = useState<UserBlockedException>();
  const [containers] = useState(() => {
    const globalMessages = new GlobalMessagesBloc();
    observeBlocs(new ZarnelBlocObserver(logger, globalMessages, setBlocked));
    return appContainers(globalMessages);
  });

  useEffect(() => {
    const subscription = pagesInFront.subscribe(({ name, isNew }) => {
      if (isNew) void impressions().submitImpressionAds();
      Analytics.logEvent("screen_view", { screen_name: name });
      logger.log(`Page ${name}`);
    });
    return () => subscription.unsubscribe();
  }, [logger]);

  return (
    <Provide all={containers}>
      <OnceReadable texts={texts}>
        <PageBoundary>
          {blocked ? (
            <BlockedApplication exception={blocked} onSignedOut={() => setBlocked(undefined)} />
          ) : (
            <Application />
          )}
        </PageBoundary>
        <SnackbarHost />
      </OnceReadable>
      <GlobalMessages />
    </Provide>
  );
}

/**
 * Pages wait for their texts, and a little for the fonts that they are measured with. The containers
 * are at work meanwhile. React's own way of waiting could make the containers of the first page twice.
 */
function OnceReadable({ texts, children }: Pick<Props, "texts"> & { children: ReactNode }) {
  const [isReadable, setReadable] = useState(false);
  useEffect(() => void Promise.all([fonts, texts]).then(() => setReadable(true)), [texts]);
  useEffect(() => {
    if (isReadable) hideSplash();
  }, [isReadable]);
  return isReadable ? children : <LoadingPage />;
}

const pages = {
  keys: () =>
    (navigation.isReady() && navigation.getRootState()?.routes.map(({ key }) => key)) || [],
  onChange: (listener: () => void) => navigation.addListener("state", listener),
};

function Application() {
  useEffect(() => {
    const stop = openOverlays.followPages(pages);
    return () => {
      stop();
      closeOverlays();
    };
  }, []);
  return (
    <OverlayHost>
      <AppPages />
    </OverlayHost>
  );
}

/** What was opened above these pages says nothing to the next ones. */
function closeOverlays() {
  for (const { id } of openOverlays.state) {
    openOverlays.closeOverlay(id);
    openOverlays.remove(id);
  }
}
