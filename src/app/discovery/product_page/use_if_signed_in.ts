import { push } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { useRead } from "@/packages/bloc/provide";

/** Answers whether somebody is signed in, after asking a visitor to sign in first. */
export function useIfSignedIn(): () => Promise<boolean> {
  const read = useRead();
  const isSignedIn = () => read(AuthenticationBloc).state.user !== undefined;
  return async () => {
    if (!isSignedIn()) await push("/login").result;
    return isSignedIn();
  };
}
