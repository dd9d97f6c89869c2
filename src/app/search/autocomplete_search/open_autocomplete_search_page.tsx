import { pushPage } from "@/app/routing/app_router";
import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { AutocompleteSearchPageProps } from "./autocomplete_search_page";

export const AutocompleteSearchPage = pageOnDemand(
  () => import("./autocomplete_search_page"),
  "AutocompleteSearchPage",
);

/** Opens the page where every search starts. Whoever opens it decides what a choice leads to. */
export const openAutocompleteSearch = (props: AutocompleteSearchPageProps) =>
  pushPage(() => <AutocompleteSearchPage {...props} />, { fadesIn: true });
