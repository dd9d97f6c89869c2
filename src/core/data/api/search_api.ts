import { settings } from "@/core/settings";
import { text } from "@/packages/record/kinds";
import { path } from "@/packages/zarnel_api/path";
import type { RemoteResponse } from "@/packages/zarnel_api/remote_response";
import type { RequestParams } from "../models/request_params";
import { SavedSearch } from "../models/saved_search";
import type { SearchFilter } from "../models/search_filter";
import { SearchResult } from "../models/search_result";
import { SearchSuggestion } from "../models/search_suggestion";
import type { ApiParts } from "./api_parts";
import { gone, member, nothing, recordsAt, whole } from "./read";

const resultOf = (requestParams: RequestParams) => (response: RemoteResponse) =>
  response.read((body) => SearchResult.fromJson(body, requestParams));

export const searchApi = ({ client }: ApiParts) => ({
  searchWithParams: (requestParams: RequestParams) =>
    client.get("/items", { query: requestParams }).then(resultOf(requestParams)),

  /** Searches among one seller's listings. */
  getSellerAds: (requestParams: RequestParams, userId: string) =>
    client
      .get(path`/users/${userId}/items`, { query: requestParams })
      .then(resultOf(requestParams)),

  /** The paginator of the page before gave the address. */
  getPaginatedListings: (pageUrl: string) =>
    client.get(pageUrl, { handleErrorsGlobally: true }).then(whole(SearchResult)),

  getSavedSearches: ({ page = 0 } = {}) =>
    client.get("/me/searches", { query: { page, limit: 36 } }).then(whole(SavedSearch)),

  getSavedSearchResult: (searchId: string) =>
    client.get(path`/me/searches/${searchId}`).then(whole(SearchResult)),

  /** Gives the new saved search's id. */
  saveSearch: (q: string | undefined, filters: readonly SearchFilter[], sort?: string) =>
    client
      .post("/me/searches", { body: getSearchParams(q, filters, sort) })
      .then(member("id", text().opt())),

  renameSavedSearch: (searchId: string, name: string) =>
    client.put(path`/me/searches/${searchId}`, { body: { name } }).then(nothing),

  deleteSavedSearch: (searchId: string) =>
    client.delete(path`/me/searches/${searchId}`).then(nothing, gone),

  /** One public host serves the suggestions of all countries. */
  searchAutocomplete: (category: string | undefined, query: string) =>
    client
      .get(`${settings.autocompleteHost}/ajax/autocomplete`, {
        query: { query, ...(category !== undefined && { category }) },
      })
      .then(recordsAt("suggestions", SearchSuggestion)),
});

/** Gives the parameters that a search is saved with: what each filter has chosen, and null for nothing. */
export function getSearchParams(
  q: string | undefined,
  filters: readonly SearchFilter[],
  sort?: string,
): Readonly<Record<string, string | null>> {
  const chosen = filters.flatMap((filter) => Object.entries(filter.savedParams));
  return {
    q: q ?? null,
    ...(sort !== undefined && { sort }),
    ...Object.fromEntries(chosen.map(([key, value]) => [key, value ?? null])),
  };
}
