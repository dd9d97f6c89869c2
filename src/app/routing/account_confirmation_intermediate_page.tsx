import type { ReactNode } from "react";
import { AuthenticationBloc } from "@/app/common/blocs/authentication_bloc";
import {
  AuthenticationAuthenticated,
  type AuthenticationState,
} from "@/app/common/blocs/authentication_state";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { UnbuiltPage } from "./unbuilt_page";

const userOf = (state: AuthenticationState) =>
  state instanceof AuthenticationAuthenticated ? state.user : undefined;

/** Asks for the e-mail address, then for its confirmation; after that, shows what was asked for. */
export function AccountConfirmationIntermediatePage({ children }: { children: () => ReactNode }) {
  const user = useBlocState(AuthenticationBloc, userOf);
  if (user && !user.email) return <UnbuiltPage name="ActivateEmailPrompt" />;
  if (user?.email && user.requiresConfirmation) return <UnbuiltPage name="ConfirmEmailPrompt" />;
  return children();
}
