import { push } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { useRead } from "@/packages/bloc/provide";
import { SearchBloc } from "./search_bloc";
import { SavedSearchDeleted, SearchSaved } from "./search_event";

/** Saving needs somebody who is signed in; anybody else is asked to sign in first. */
export function useSaveSearch() {
  const read = useRead();
  const ifSignedIn = (event: SearchSaved | SavedSearchDeleted) => () => {
    if (read(AuthenticationBloc).state.user) read(SearchBloc).add(event);
    else push("/login");
  };
  return { save: ifSignedIn(new SearchSaved()), forget: ifSignedIn(new SavedSearchDeleted()) };
}
