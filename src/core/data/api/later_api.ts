import type { ApiParts } from "./api_parts";
import { bidsApi } from "./bids_api";
import { cardsApi } from "./cards_api";
import { chatApi } from "./chat_api";
import { ordersApi } from "./orders_api";
import { ownListingsApi } from "./own_listings_api";
import { paymentRequestsApi } from "./payment_requests_api";
import { paymentsApi } from "./payments_api";
import { sellingApi } from "./selling_api";
import { transportationApi } from "./transportation_api";

/** The endpoints that no first page needs. */
export const createLaterApi = (parts: ApiParts) => ({
  ...bidsApi(parts),
  ...cardsApi(parts),
  ...chatApi(parts),
  ...ordersApi(parts),
  ...ownListingsApi(parts),
  ...paymentRequestsApi(parts),
  ...paymentsApi(parts),
  ...sellingApi(parts),
  ...transportationApi(parts),
});

export type LaterApi = ReturnType<typeof createLaterApi>;
