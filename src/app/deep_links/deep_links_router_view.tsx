import type { ReactNode } from "react";
import { useEffect } from "react";
import { t } from "@/app/common/t";
import { AppEnvironmentCubit } from "@/app/environment/app_environment_cubit";
import { push, pushAddress } from "@/app/routing/app_router";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { noteTap } from "@/packages/zarnel_ui/last_tap";
import { visibleSnackbar, ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { openWebPage } from "@/platform/other_apps";
import {
  CheckForInitialLink,
  DeepLinkBloc,
  DeepLinkFailed,
  type DeepLinkState,
  GoTo,
  OpenInWebview,
} from "./deep_link_bloc";

/** Opens the pages that links are for, once it is settled which country's site they are looked for on. */
export function DeepLinksRouterWidget({ children }: { children: ReactNode }) {
  const links = useBloc(DeepLinkBloc);
  const isSettled = useBlocState(AppEnvironmentCubit, (state) => !state.showCountryPicker);
  const environments = useBloc(AppEnvironmentCubit);
  useBlocListener(DeepLinkBloc, (_, state) => {
    // What was said before is no news any more, but the offer of a language still waits for its answer.
    if (!environments.state.showPreferedLocale) visibleSnackbar.hide();
    open(state);
  });
  useEffect(() => {
    if (!isSettled) return undefined;
    // Home may be part of the very first drawing, before which no page can be opened.
    const timer = setTimeout(() => links.add(new CheckForInitialLink()));
    return () => clearTimeout(timer);
  }, [links, isSettled]);
  return children;
}

function open(state: DeepLinkState): void {
  if (state instanceof DeepLinkFailed) ZarnelSnackbar.error(t(state.message));
  else if (state instanceof OpenInWebview) openWebPage(state.url);
  else if (state instanceof GoTo) {
    const { page, values, args } = state.destination;
    noteTap(); // Whoever has tapped the link outside the app waits for its page.
    if (args) push(page, args as never);
    else pushAddress(page, values);
  }
}
