import { accountApi } from "./account_api";
import type { ApiParts } from "./api_parts";
import { authenticationApi } from "./authentication_api";
import { categoriesApi } from "./categories_api";
import { favoritesApi } from "./favorites_api";
import type { LaterApi } from "./later_api";
import { listingsApi } from "./listings_api";
import { paymentProfileApi } from "./payment_profile_api";
import { searchApi } from "./search_api";

const createFirstApi = (parts: ApiParts) => ({
  ...accountApi(parts),
  ...authenticationApi(parts),
  ...categoriesApi(parts),
  ...favoritesApi(parts),
  ...listingsApi(parts),
  ...paymentProfileApi(parts),
  ...searchApi(parts),
});

export type Api = ReturnType<typeof createFirstApi> & LaterApi;

export const createApi = (parts: ApiParts): Api =>
  Object.setPrototypeOf(createFirstApi(parts), loadedWhenCalled(parts));

/** Stands for endpoints whose code comes with the first call of any of them. */
function loadedWhenCalled(parts: ApiParts): LaterApi {
  let loaded: Promise<LaterApi> | undefined;
  const load = () => {
    loaded ??= import("./later_api").then(({ createLaterApi }) => createLaterApi(parts));
    loaded.catch(() => {
      loaded = undefined; // without a connection it is tried again
    });
    return loaded;
  };
  const call =
    (name: string) =>
    async (...given: unknown[]) => {
      const endpoint = (await load())[name as keyof LaterApi] as (...given: unknown[]) => unknown;
      return endpoint(...given);
    };
  return new Proxy({} as LaterApi, {
    // Whoever awaits the whole object asks whether it is a promise.
    get: (_, name) => (typeof name === "string" && name !== "then" ? call(name) : undefined),
  });
}
