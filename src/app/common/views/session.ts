import { AuthenticationBloc } from "@/app/common/blocs/authentication_bloc";
import {
  AuthenticationAuthenticated,
  type AuthenticationState,
} from "@/app/common/blocs/authentication_state";
import { useBlocState } from "@/packages/bloc/use_bloc_state";

const isSignedIn = (state: AuthenticationState) => state instanceof AuthenticationAuthenticated;

/** Whether somebody is signed in. */
export const useIsAuthenticated = (): boolean => useBlocState(AuthenticationBloc, isSignedIn);
