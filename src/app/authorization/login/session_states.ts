import { asapScheduler, type Observable, observeOn, startWith } from "rxjs";
import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { AuthenticationState } from "@/app/session/authentication_state";

/**
 * The session's state and every later one, each a moment late: a page that opens while somebody is
 * signed in hears of it only once it listens.
 */
export function sessionStates(session: AuthenticationBloc): Observable<AuthenticationState> {
  return session.stream.pipe(startWith(session.state), observeOn(asapScheduler));
}
