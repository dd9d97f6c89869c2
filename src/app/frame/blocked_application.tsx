import { useRef } from "react";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import {
  AuthenticationAuthenticated,
  AuthenticationUnauthenticated,
} from "@/app/session/authentication_state";
import { UserIsBlockedPage } from "@/app/user/blocked/user_is_blocked_page";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import type { UserBlockedException } from "@/packages/zarnel_api/api_exception";

interface Props {
  exception: UserBlockedException;
  onSignedOut: () => void;
}

/** Takes the place of all pages until the blocked person signs out. */
export function BlockedApplication({ exception, onSignedOut }: Props) {
  // A refused attempt to sign in ends signed out too, but nobody has left then.
  const hadSession = useRef(false);
  useBlocListener(AuthenticationBloc, (previous, next) => {
    hadSession.current ||= previous instanceof AuthenticationAuthenticated;
    if (hadSession.current && next instanceof AuthenticationUnauthenticated) onSignedOut();
  });
  return <UserIsBlockedPage exception={exception} />;
}
