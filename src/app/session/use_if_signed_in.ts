import { push } from "@/app/routing/app_router";
import { useRead } from "@/packages/bloc/provide";
import { AuthenticationBloc } from "./authentication_bloc";

/**
 * For what only signed-in people may change. A visitor is led to the sign-in page instead, and what
 * was tapped is left as it is: it may look different to whoever comes back.
 */
export function useIfSignedIn(): (change: () => void) => void {
  const read = useRead();
  return (change) => {
    if (read(AuthenticationBloc).state.user) change();
    else push("/login");
  };
}
