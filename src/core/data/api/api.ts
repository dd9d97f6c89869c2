import { accountApi } from "./account_api";
import type { ApiParts } from "./api_parts";
import { authenticationApi } from "./authentication_api";
import { bidsApi } from "./bids_api";
import { categoriesApi } from "./categories_api";
import { chatApi } from "./chat_api";
import { favoritesApi } from "./favorites_api";
import { listingsApi } from "./listings_api";
import { ownListingsApi } from "./own_listings_api";
import { paymentProfileApi } from "./payment_profile_api";
import { searchApi } from "./search_api";
import { sellingApi } from "./selling_api";
import { transportationApi } from "./transportation_api";

/** Every endpoint of the marketplace as one method, put together from a file for each area. */
export const createApi = (parts: ApiParts) => ({
  ...accountApi(parts),
  ...authenticationApi(parts),
  ...bidsApi(parts),
  ...categoriesApi(parts),
  ...chatApi(parts),
  ...favoritesApi(parts),
  ...listingsApi(parts),
  ...ownListingsApi(parts),
  ...paymentProfileApi(parts),
  ...searchApi(parts),
  ...sellingApi(parts),
  ...transportationApi(parts),
});

export type Api = ReturnType<typeof createApi>;
