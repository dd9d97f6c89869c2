import { useRef } from "react";
import { pageOnDemand } from "@/app/routing/page_on_demand";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import {
  AuthenticationAuthenticated,
  AuthenticationUnauthenticated,
} from "@/app/session/authentication_state";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import type { UserBlockedException } from "@/packages/zarnel_api/api_exception";

const UserIsBlockedPage = pageOnDemand(
  () => import("@/app/user/blocked/user_is_blocked_page"),
  "UserIsBlockedPage",
);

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
