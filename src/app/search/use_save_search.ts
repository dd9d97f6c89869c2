import { useIfSignedIn } from "@/app/session/use_if_signed_in";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { SearchBloc } from "./search_bloc";
import { SavedSearchDeleted, SearchSaved } from "./search_event";

/** Saving a search needs somebody who is signed in; anybody else is asked to sign in first. */
export function useSaveSearch() {
  const search = useBloc(SearchBloc);
  const ifSignedIn = useIfSignedIn();
  return {
    isSaving: useBlocState(search, (state) => state.isSaving),
    save: () => ifSignedIn(() => search.add(new SearchSaved())),
    forget: () => ifSignedIn(() => search.add(new SavedSearchDeleted())),
  };
}
