import { useEffect, useEffectEvent, useRef } from "react";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { AuthenticationBloc } from "./authentication_bloc";
import { type AuthenticationState, AuthenticationUnauthenticated } from "./authentication_state";

/** The id of whoever uses the app, "nobody" for a visitor, undefined while it isn't known. */
export const visitorOf = (session: AuthenticationState): string | undefined =>
  session instanceof AuthenticationUnauthenticated ? "nobody" : session.user?.id;

/**
 * Tells a page that somebody else looks at it now, and who did before: hearts and the like have to be
 * loaded anew.
 */
export function useVisitorChange(onChange: (last: string) => void): void {
  const visitor = useBlocState(AuthenticationBloc, visitorOf);
  const last = useRef(visitor);
  const tell = useEffectEvent(onChange);
  useEffect(() => {
    if (visitor === undefined) return;
    if (last.current !== undefined && last.current !== visitor) tell(last.current);
    last.current = visitor;
  }, [visitor]);
}
