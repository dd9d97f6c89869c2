import { NavigationRouteContext } from "@react-navigation/native";
import { type ReactNode, useContext, useEffect, useRef, useState } from "react";
import { AccountConfirmationIntermediatePage } from "@/app/authorization/confirmation/account_confirmation_intermediate_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import {
  AuthenticationError,
  type AuthenticationState,
  AuthenticationUninitialized,
} from "@/app/session/authentication_state";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { LoadingPage } from "@/packages/zarnel_ui/feedback/loading_page";
import { lastUseAt } from "@/packages/zarnel_ui/last_tap";
import { PagesOwner } from "./pages_owner";
import { RefusedTapCubit } from "./refused_tap_cubit";

interface Props {
  /**
   * Builds the sign-in page that stands in for the one asked for. With `goOn` that one opens in its place, above
   * the pages that the same person has left open; otherwise it is opened anew.
   */
  loginPage: (goOn?: () => void) => ReactNode;
  /** Off for pages that an unconfirmed account may see. */
  enforceUserConfirmed: boolean;
  children: () => ReactNode;
}

const isUndecided = (state: AuthenticationState) => state instanceof AuthenticationUninitialized;

export function AuthenticationMiddleware(props: Props) {
  return useBlocState(AuthenticationBloc, isUndecided) ? <LoadingPage /> : <Gate {...props} />;
}

/**
 * Decides when the page opens, and stands by it: whose session ends later finds the page as it was, with what
 * was typed. The sign-in page takes its place when it was still waiting for a confirmation, and when the server
 * refuses a session that the start had taken on trust before anything was done here.
 */
function Gate({ loginPage, enforceUserConfirmed, children }: Props) {
  const session = useBloc(AuthenticationBloc);
  const { key: page = "" } = useContext(NavigationRouteContext) ?? {};
  const { signingIn } = useBloc(RefusedTapCubit);
  const [user, setUser] = useState(session.state.user);
  const lastKnown = useRef(user);
  const hasOwner = useContext(PagesOwner).current !== undefined;
  const [openedAt] = useState(() => performance.now());
  const opensAtOnce = !enforceUserConfirmed || user?.confirmed;
  useBlocListener(session, (_, state) => {
    const last = lastKnown.current;
    const isRefused =
      state instanceof AuthenticationError && last?.isFromLocalStorage && lastUseAt() < openedAt;
    const isUnopened = !state.user && !opensAtOnce && last?.requiresConfirmation;
    if (isRefused || isUnopened) {
      signingIn.add(page); // The session is over before this is drawn.
      setUser(undefined);
    }
    if (state.user) lastKnown.current = state.user;
  });
  useEffect(() => {
    if (user) signingIn.delete(page);
    else signingIn.add(page);
  }, [user, page, signingIn]);
  if (!user) return loginPage(hasOwner ? () => setUser(session.state.user) : undefined);
  if (opensAtOnce) return children();
  return <AccountConfirmationIntermediatePage>{children}</AccountConfirmationIntermediatePage>;
}
