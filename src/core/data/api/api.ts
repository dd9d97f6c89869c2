import { accountApi } from "./account_api";
import type { ApiParts } from "./api_parts";
import { authenticationApi } from "./authentication_api";

/** Every endpoint of the marketplace as one method, put together from a file for each area. */
export const createApi = (parts: ApiParts) => ({
  ...accountApi(parts),
  ...authenticationApi(parts),
});

export type Api = ReturnType<typeof createApi>;
