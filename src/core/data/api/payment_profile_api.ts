import { PaymentProfile } from "../models/payment_profile";
import type { ApiParts } from "./api_parts";
import { recordAt } from "./read";

export const paymentProfileApi = ({ client }: ApiParts) => ({
  /** Someone who has never paid or been paid has none: the request fails as "not found". */
  paymentProfile: () => client.get("/payments/profile").then(recordAt("profile", PaymentProfile)),
});
