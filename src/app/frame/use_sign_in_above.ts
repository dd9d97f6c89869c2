import { type RefObject, useRef } from "react";
import { navigation, push } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { AuthenticationUnauthenticated } from "@/app/session/authentication_state";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import { RefusedTapCubit } from "./refused_tap_cubit";

/**
 * Whose session has ended signs in above the page after a tap that needs it, and finds the page as it was. Nothing is
 * sent with that: the next tap does. Visitors' pages ask them to sign in beforehand.
 */
export function useSignInAbove(owner: RefObject<string | undefined>): void {
  const session = useBloc(AuthenticationBloc);
  const { signingIn } = useBloc(RefusedTapCubit);
  /** The server's refusal is the first that is heard of a session's end: it is confirmed a moment later. */
  const waiting = useRef<string>(undefined);

  const open = (page: string | undefined) => {
    waiting.current = undefined;
    if (!page || signingIn.has(page)) return;
    if (page === navigation.getCurrentRoute()?.key) push("/login");
  };

  useBlocListener(RefusedTapCubit, async (_, tap) => {
    if (!tap || owner.current === undefined) return;
    if (session.state instanceof AuthenticationUnauthenticated) return open(tap.page);
    waiting.current = tap.page;
    // Where the device has lost the token, nobody else would ask.
    if (!tap.isSigned) void session.completeUser();
    // The session holds: something else was wrong.
    if (await session.isSignedIn()) waiting.current = undefined;
  });
  useBlocListener(session, (_, state) => {
    if (state instanceof AuthenticationUnauthenticated) open(waiting.current);
  });
}
