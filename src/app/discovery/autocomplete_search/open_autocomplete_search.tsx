import { pushPage } from "@/app/routing/app_router";
import {
  AutocompleteSearchPage,
  type AutocompleteSearchPageProps,
} from "./autocomplete_search_page";

/** Opens the page where every search starts. Whoever opens it decides what a choice leads to. */
export const openAutocompleteSearch = (props: AutocompleteSearchPageProps) =>
  pushPage(() => <AutocompleteSearchPage {...props} />, { fadesIn: true });
