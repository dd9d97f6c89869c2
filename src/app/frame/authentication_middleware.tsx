import { type ReactNode, useRef, useState } from "react";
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

interface Props {
  /** Builds the sign-in page that stands in for the one asked for. */
  loginPage: () => ReactNode;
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
 * refuses a session that the start had taken on trust.
 */
function Gate({ loginPage, enforceUserConfirmed, children }: Props) {
  const session = useBloc(AuthenticationBloc);
  const [user, setUser] = useState(session.state.user);
  const lastKnown = useRef(user);
  const opensAtOnce = !enforceUserConfirmed || user?.confirmed;
  useBlocListener(session, (_, state) => {
    const last = lastKnown.current;
    const isRefused = state instanceof AuthenticationError && last?.isFromLocalStorage;
    const isUnopened = !state.user && !opensAtOnce && last?.requiresConfirmation;
    if (isRefused || isUnopened) setUser(undefined);
    if (state.user) lastKnown.current = state.user;
  });
  if (!user) return loginPage();
  if (opensAtOnce) return children();
  return <AccountConfirmationIntermediatePage>{children}</AccountConfirmationIntermediatePage>;
}
