import { useRef } from "react";
import { pageOnDemand } from "@/app/routing/page_on_demand";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import {
  AuthenticationAuthenticated,
  AuthenticationUnauthenticated,
} from "@/app/session/authentication_state";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import type { UserBlockedException } from "@/packages/zarnel_api/api_exception";
import { BlockedUserCubit } from "./blocked_user_cubit";

const UserIsBlockedPage = pageOnDemand(
  () => import("@/app/account/blocked/user_is_blocked_page"),
  "UserIsBlockedPage",
);

/** Takes the place of all pages until the blocked person signs out. */
export function BlockedApplication({ exception }: { exception: UserBlockedException }) {
  const blockedUser = useBloc(BlockedUserCubit);
  // A refused attempt to sign in ends signed out too, but nobody has left then.
  const hadSession = useRef(false);
  useBlocListener(AuthenticationBloc, (previous, next) => {
    hadSession.current ||= previous instanceof AuthenticationAuthenticated;
    if (hadSession.current && next instanceof AuthenticationUnauthenticated) blockedUser.forget();
  });
  return <UserIsBlockedPage exception={exception} />;
}
