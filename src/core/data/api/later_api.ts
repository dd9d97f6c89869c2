import type { ApiParts } from "./api_parts";
import { bidsApi } from "./bids_api";
import { boostsApi } from "./boosts_api";
import { cardsApi } from "./cards_api";
import { chatApi } from "./chat_api";
import { countriesApi } from "./countries_api";
import { identityApi } from "./identity_api";
import { meetingsApi } from "./meetings_api";
import { ordersApi } from "./orders_api";
import { ownListingsApi } from "./own_listings_api";
import { paymentRequestsApi } from "./payment_requests_api";
import { paymentsApi } from "./payments_api";
import { payoutsApi } from "./payouts_api";
import { pickupPointsApi } from "./pickup_points_api";
import { refundsApi } from "./refunds_api";
import { reviewsApi } from "./reviews_api";
import { sellingApi } from "./selling_api";
import { shippingApi } from "./shipping_api";
import { transportationApi } from "./transportation_api";
import { walletApi } from "./wallet_api";

/** No first page needs these endpoints. */
export const createLaterApi = (parts: ApiParts) => ({
  ...bidsApi(parts),
  ...boostsApi(parts),
  ...cardsApi(parts),
  ...chatApi(parts),
  ...countriesApi(),
  ...identityApi(parts),
  ...meetingsApi(parts),
  ...ordersApi(parts),
  ...ownListingsApi(parts),
  ...paymentRequestsApi(parts),
  ...paymentsApi(parts),
  ...payoutsApi(parts),
  ...pickupPointsApi(parts),
  ...refundsApi(parts),
  ...reviewsApi(parts),
  ...sellingApi(parts),
  ...shippingApi(parts),
  ...transportationApi(parts),
  ...walletApi(parts),
});

export type LaterApi = ReturnType<typeof createLaterApi>;
