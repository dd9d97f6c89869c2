import type { InitialState } from "@react-navigation/native";
import { useEffect, useRef, useState } from "react";
import { navigation, pageOpened } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { AuthenticationUnauthenticated } from "@/app/session/authentication_state";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import { LoadingPage } from "@/packages/zarnel_ui/feedback/loading_page";
import { nextTry } from "@/packages/zarnel_ui/feedback/next_try";
import { openOverlays } from "@/packages/zarnel_ui/overlays/open_overlays";
import { OverlayHost } from "@/packages/zarnel_ui/overlays/overlay_host";
import { forgetVisitedPages, returnTo } from "@/platform/back_button";
import { AppPages, atHome } from "./app_pages";
import { addressOf, reopened } from "./page_addresses";
import { PagesOwner } from "./pages_owner";
import { useSignInAbove } from "./use_sign_in_above";

/**
 * Pages belong to the person they were opened for. "Log out" closes them all, with every way back. They outlast
 * a session that merely ended: the same person goes on with them, and somebody else gets the one in front by its
 * address.
 */
export function OwnPages() {
  const session = useBloc(AuthenticationBloc);
  const owner = useRef(session.state.user?.id);
  /** There are no pages while the last ones go. */
  const [pages, setPages] = useState<{ first?: InitialState } | undefined>({});

  const beginAnew = async (first: InitialState, isReady?: Promise<void>) => {
    setPages(undefined);
    await isReady;
    setPages({ first });
  };

  useBlocListener(session, (previous, state) => {
    const person = state.user?.id;
    if (state instanceof AuthenticationUnauthenticated && state.hasLeft) {
      owner.current = undefined;
      void beginAnew(atHome, forgetVisitedPages());
    } else if (person) {
      const isAnother = owner.current !== undefined && owner.current !== person;
      owner.current = person;
      if (!isAnother) {
        // What was refused before can be had now.
        if (!previous.user) nextTry.next();
        return;
      }
      const first = reopened(navigation.getRootState()?.routes ?? []);
      // The pages where they signed in are not on their way back.
      void beginAnew(first, returnTo(addressOf(first)));
    }
  });

  useSignInAbove(owner);

  if (!pages) return <LoadingPage />;
  return (
    <PagesOwner value={owner}>
      <Pages {...pages} />
    </PagesOwner>
  );
}

const stack = {
  keys: () =>
    (navigation.isReady() && navigation.getRootState()?.routes.map(({ key }) => key)) || [],
  /** A page that is opened from a sheet takes the focus as it appears: the sheet has to be out of the way by then. */
  onChange: (listener: () => void) => {
    const opened = pageOpened.subscribe(listener);
    const stop = navigation.addListener("state", listener);
    return () => {
      opened.unsubscribe();
      stop();
    };
  },
};

function Pages({ first }: { first?: InitialState }) {
  useEffect(() => {
    const stop = openOverlays.followPages(stack);
    return () => {
      stop();
      closeOverlays();
    };
  }, []);
  return (
    <OverlayHost>
      <AppPages first={first} />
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
