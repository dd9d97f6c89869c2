import { useState } from "react";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import { useBlocState } from "@/packages/bloc/use_bloc_state";

/** Whoever is signed out while the page is open finds it as it was; somebody else gets a new one. */
export function useLastUser(): AuthenticatedUser | undefined {
  const user = useBlocState(AuthenticationBloc, (state) => state).user;
  const [lastUser, setLastUser] = useState(user);
  if (user && user !== lastUser) setLastUser(user);
  return user ?? lastUser;
}
